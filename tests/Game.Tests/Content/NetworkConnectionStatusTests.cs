/*
 * Drives the connection check against the loopback server and shows that only consecutive failures
 * count: an answer in between brings numberError back to 0, and with checkNetworkCount at 2 the
 * second failure in a row ends isConnected.
 */
using Xunit;

namespace LanternBeat.Content;

public sealed class NetworkConnectionStatusTests : ContentWorld
{
    [Fact]
    public void TheConnectionIsLostAfterTooManyFailuresInARow()
    {
        Serve("alive", [1]);
        var watch = Scene.Add<NetworkConnectionStatus>(c => (c.checkNetworkURL, c.checkNetworkTime, c.checkNetworkCount, c.activeOnEnable) = (Server.Address + "/gone", 0.5f, 2, true));

        foreach (var (address, failures) in new[] { ("/gone", 1), ("/alive", 0), ("/gone", 1) })
        {
            watch.checkNetworkURL = Server.Address + address;
            watch.SetActive(true);
            Scene.Run(0.55f);
            watch.SetActive(false);   // no second check until the answer is here
            Scene.WaitFor(() => watch.numberError == failures);
            Assert.True(watch.isConnected);
        }

        // The last round left numberError at 1, so one more failure completes the two.
        watch.SetActive(true);
        Scene.WaitFor(() => !watch.isConnected);
        Assert.False(watch.isChecking);
    }
}
