using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Tools;
using LanternBeat.Ui;

namespace LanternBeat.Online;

/// <summary>Base class for leaderboards. Keeps the player's own row visible, and says if there is nothing to show.</summary>
public abstract class BoardList : Component, IListSource
{
    private const int RowsAbove = 2;   // rows above the player's own after a jump to it
    private const float JumpSeconds = 0.5f;

    public ListView scroller;
    public BoardSign sign;

    /// <summary>Below the player's own results if there is no server. It says when others appear.</summary>
    public BoardNote? note;

    /// <summary>Asks players for a name before the first look, because leaderboards don't list anybody without one.</summary>
    public PlayerNamePopup? playerNamePopup;

    private bool isStarted;
    private bool isAlone;

    /// <summary>Whether the player still needs a name. Without a server nobody does.</summary>
    protected static bool IsNameMissing => ApiClientBase.HasServer && !DataStores.Instance.ProfileStore.HasPlayerName();

    /// <summary>Index of the player in the list, or -1.</summary>
    protected int OwnIndex { get; set; } = -1;

    protected abstract int Count { get; }

    /// <summary>Whether there is nobody to show, in the list or beside it.</summary>
    protected virtual bool IsEmpty => Count == 0;

    protected virtual string EmptyText => TextTranslator.Translate("Nobody is here yet. Be the first!");

    /// <summary>Height of a row with the gap below it.</summary>
    protected abstract float RowSize { get; }

    /// <summary>The player's own row. It is pinned to the bottom while the one in the list is out of view.</summary>
    protected virtual SceneObject? OwnRow => null;

    public int GetNumberOfCells(ListView list) => isAlone && !IsEmpty && note is not null ? Count + 1 : Count;

    /// <summary>Below the last row there is space for the pinned one.</summary>
    public float GetCellViewSize(ListView list, int index) => index == Count - 1 && OwnIndex >= 0 && !isAlone ? RowSize * 2 : RowSize;

    public ListCell GetCellView(ListView list, int index) => index < Count ? GetRow(list, index) : list.Take(note!);

    /// <summary>Scrolls to the player's own row.</summary>
    public void OnScrollToMyPlayerIndex()
    {
        if (OwnIndex >= 0)
            scroller.JumpTo(OwnIndex - RowsAbove, JumpSeconds, Ease.Linear);
    }

    /// <summary>Loads the list from the server. Without one, lists what the player has reached on this computer.</summary>
    public void Load()
    {
        isAlone = IsEmpty && !ApiClientBase.HasServer;
        if (isAlone)
        {
            ShowOwn();
            return;
        }

        if (IsEmpty)
            sign.ShowLoading();
        Fetch();
    }

    protected abstract ListCell GetRow(ListView list, int index);

    protected abstract void Fetch();

    /// <summary>Lists what the player has reached on this computer.</summary>
    protected abstract void ShowOwn();

    /// <summary>Called each time the leaderboard is opened.</summary>
    protected virtual void Open()
    {
        if (playerNamePopup is not null)
            playerNamePopup.onClose = Load;
        if (playerNamePopup is not null && IsNameMissing)
            playerNamePopup.SetActive(true);
        else
            Load();
    }

    protected void ShowRows()
    {
        if (IsEmpty)
            sign.ShowEmpty(EmptyText);
        else
            sign.Hide();
        scroller.Reload();
    }

    protected void ShowFailure()
    {
        if (IsEmpty)
            sign.ShowFailure();
    }

    protected static Picture? FaceOf(GamePlayer player) => SongCatalogue.Current.Data.GetCharacterIcon(player.AvatarId);

    protected override void OnStart()
    {
        sign.retry.onClick.Add(Load);
        scroller.Source = this;
        isStarted = true;
        Open();
    }

    protected override void OnEnable()
    {
        if (isStarted)
            Open();
    }

    protected override void OnAfterUpdate() => OwnRow?.SetActive(OwnIndex >= 0 && !IsInView(OwnIndex));

    private bool IsInView(int index)
    {
        float start = index * RowSize - scroller.scroll.Position;
        return start >= 0 && start + RowSize <= scroller.Object.Size.Y;
    }
}
