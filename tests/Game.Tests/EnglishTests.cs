using System.Globalization;
using System.Runtime.CompilerServices;

namespace LanternBeat;

/// <summary>Lets the tests expect English texts and numbers, whatever the language of the computer.</summary>
internal static class EnglishTests
{
    [ModuleInitializer]
    internal static void Begin()
    {
        var english = new CultureInfo("en-US");
        (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture) = (english, english);
        (CultureInfo.DefaultThreadCurrentCulture, CultureInfo.DefaultThreadCurrentUICulture) = (english, english);
    }
}
