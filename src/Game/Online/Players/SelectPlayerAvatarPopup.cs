/*
 * Groups the catalogue's character icons into rows and feeds them to a list view. A click on an
 * item comes back to OnSelectAvatar, which stores the choice, updates the views and starts the
 * closing animation. The stored avatar id is the shared state: items compare their own id with it
 * to decide whether to show a border or a button.
 */
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Lets the player choose the picture that leaderboards show.</summary>
public sealed class SelectPlayerAvatarPopup : Component, IListSource
{
    /// <summary>
    /// The row needs at least this many items, since pictures beyond its slots are not shown.
    /// </summary>
    private const int InRow = 4;

    public PlayerAvatarRowItem row;
    public ListView scroller;

    /// <summary>Shows the chosen picture outside the popup.</summary>
    public Image? imgAvatar;

    /// <summary>Raised when the player has chosen a picture.</summary>
    public SceneEvent onChange = new();

    private readonly List<PlayerAvatarRowData> rows = [];

    public int GetNumberOfCells(ListView list) => rows.Count;

    public float GetCellViewSize(ListView list, int index) => 280;

    public ListCell GetCellView(ListView list, int index)
    {
        var cell = list.Take(row);
        cell.SetData(rows[index]);
        return cell;
    }

    public void Open() => SetActive(true);

    public void OnSelectAvatar(PlayerAvatarItem view)
    {
        DataStores.Instance.ProfileStore.SetPlayerAvatarId(view.id);
        ScorePost.Wake();
        AdsManager.Instance.ShowAdsAndLoading(isMain: true);
        if (imgAvatar is not null)
            imgAvatar.picture = view.avatarImg.picture;
        // Comes after the id is stored, because redrawn items read it from the profile to place
        // the border.
        scroller.Refresh();
        onChange.Invoke();
        Object.Need<Animator>().SetTrigger("close");
    }

    protected override void OnStart()
    {
        // Ten icons, for example, give rows of 4, 4 and 2.
        foreach (var icons in SongCatalogue.Current.Data.CharacterIcons.Chunk(InRow))
            rows.Add(new([.. icons.Select(static icon => new PlayerAvatarData(Path.GetFileName(icon.Path), icon))]));
        scroller.Source = this;
    }
}

/// <summary>A picture, and the id under which it is stored.</summary>
public sealed record PlayerAvatarData(string Id, Picture Sprite);

public sealed record PlayerAvatarRowData(IReadOnlyList<PlayerAvatarData> Avatars);
