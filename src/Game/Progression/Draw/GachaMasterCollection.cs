/*
 * Loads the catalogue of draws from the resources, with an empty one in place of null, and filters
 * it by start and end time at each read.
 */
using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>All lucky draws.</summary>
public sealed class GachaMasterCollection
{
    public const string Path = "Progression/GachaMasterCollection";

    public List<GachaMaster> listGachaMaster = [];

    public static GachaMasterCollection Current => Resources.Load<GachaMasterCollection>(Path) ?? new();

    [JsonIgnore]
    public List<GachaMaster> OpenGachas => listGachaMaster.FindAll(g => Season.IsOn(g.startTime, g.endTime));
}
