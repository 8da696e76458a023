/*
 * Moves single values between callers and the engine's preferences, which are written here as
 * whole numbers, fractions or texts. The type of a value picks the kind: all integer sizes share
 * the 32-bit one, and fractions and texts have their own. Typed callers use the instance methods,
 * which refuse other types with an exception. Backups use the static pair, which takes a type code
 * instead and treats any code it doesn't know as text.
 */
using System.Globalization;
using Engine;

namespace LanternBeat.Core;

/// <summary>Base class for stores that keep their values in the preferences. Backups give the type of a value as <see cref="TypeCode"/>.</summary>
public abstract class PrefsStorage : IApplicationStorage
{
    public void SetValue(string key, object value)
    {
        // The runtime type decides, not the declared one, so null fails here. A bool or double
        // ends in the exception below.
        var code = Type.GetTypeCode(value.GetType());
        DebugLogger.Log($"typecode: {code}, {(int)code}");
        switch (code)
        {
            case TypeCode.Int16 or TypeCode.Int32 or TypeCode.Int64:
                // A long outside the range of int throws an OverflowException instead of being cut
                // off.
                Preferences.SetInt(key, Convert.ToInt32(value, CultureInfo.InvariantCulture));
                break;
            case TypeCode.Single:
                Preferences.SetFloat(key, (float)value);
                break;
            case TypeCode.String:
                Preferences.SetString(key, (string)value);
                break;
            default:
                throw new NotSupportedException($"Unsupport type: {value.GetType().Name}");
        }
    }

    public T GetValue<T>(string key, T missing)
    {
        // The code comes from T and not from the default, so a null default still works for texts.
        var code = Type.GetTypeCode(typeof(T));
        object value = code switch
        {
            TypeCode.Int16 or TypeCode.Int32 or TypeCode.Int64 => Preferences.GetInt(key, Convert.ToInt32(missing, CultureInfo.InvariantCulture)),
            TypeCode.Single => Preferences.GetFloat(key, (float)(object)missing!),
            TypeCode.String => Preferences.GetString(key, (string)(object)missing!),
            _ => throw new NotSupportedException($"Unsupport type: {typeof(T).Name}, {code}"),
        };
        // Integers come back as a boxed int, which isn't a long or short. Those take the
        // conversion, and a stored 70000 read as short throws.
        return value is T same ? same : (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
    }

    public void DeleteKey(string key) => Preferences.Delete(key);

    /// <summary>Returns zero or an empty text if the key is missing.</summary>
    public static object GetValue(string key, TypeCode type) => type switch
    {
        TypeCode.Int16 or TypeCode.Int32 or TypeCode.Int64 => Preferences.GetInt(key),
        TypeCode.Single => Preferences.GetFloat(key),
        _ => Preferences.GetString(key),
    };

    /// <summary>Restores a value from text. If that should be a number and isn't, the stored value stays.</summary>
    public static void SetValueFromText(string key, string text, TypeCode type)
    {
        switch (type)
        {
            // A failed guard falls through to the logging case, so "12.5" or "3000000000" for an
            // integer changes nothing. That case must stay below both guarded ones.
            case TypeCode.Int16 or TypeCode.Int32 or TypeCode.Int64 when int.TryParse(text, CultureInfo.InvariantCulture, out int number):
                Preferences.SetInt(key, number);
                break;
            case TypeCode.Single when CommonUtil.ParseNumber(text) is { } number:
                Preferences.SetFloat(key, number);
                break;
            case TypeCode.Int16 or TypeCode.Int32 or TypeCode.Int64 or TypeCode.Single:
                Log.Error($"{key} can't be restored from '{text}'.");
                break;
            default:
                Preferences.SetString(key, text);
                break;
        }
    }
}
