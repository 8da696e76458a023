/*
 * Holds the cosmetics of one kind in public fields and offers them through properties to list
 * screens and cloud loading, while the subclasses only settle the item type.
 */
using System.Text.Json.Serialization;

namespace LanternBeat.Characters;

/// <summary>Collection that list screens can show.</summary>
public interface ICustomObjectCollection<T>
{
    List<T> Collection { get; set; }
}

/// <summary>All cosmetics of one kind.</summary>
public abstract class BaseCustomObjectCollection<T> : ICloudAssetObject, ICustomObjectCollection<T>
{
    public string name = "";
    public List<T> collection = [];
    public string _cloudAssetUrl = "";
    public List<CloudAssetItem> cloudAssetItems = [];

    /// <summary>
    /// Kept out of JSON because it only wraps the field. Setting it swaps the whole list, so a
    /// reference taken earlier still points to the old one.
    /// </summary>
    [JsonIgnore]
    public List<T> Collection
    {
        get => collection;
        set => collection = value;
    }

    [JsonIgnore]
    public virtual string Id => name;

    [JsonIgnore]
    public string CloudAssetUrl
    {
        get => _cloudAssetUrl;
        set => _cloudAssetUrl = value;
    }

    [JsonIgnore]
    public List<CloudAssetItem> CloudAssetItems
    {
        get => cloudAssetItems;
        set => cloudAssetItems = value;
    }
}

public class CustomObjectCollection : BaseCustomObjectCollection<CustomObjectResource>;

/// <summary>
/// Its items are plain &lt;see cref="CustomObjectResource"/&gt; entries, so it also fits wherever a
/// &lt;see cref="CustomObjectCollection"/&gt; is expected.
/// </summary>
public sealed class HealthBarCollection : CustomObjectCollection;

public sealed class TouchEffectCollection : BaseCustomObjectCollection<TouchEffectResource>;

public sealed class ComboTextCollection : BaseCustomObjectCollection<ComboTextResource>;

public sealed class CountDownStartGameCollection : BaseCustomObjectCollection<CountDownStartGameResource>;
