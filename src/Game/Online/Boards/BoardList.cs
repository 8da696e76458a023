using Engine;
using LanternBeat.Core;
using LanternBeat.Tools;
using LanternBeat.Ui;

namespace LanternBeat.Online;

/// <summary>A list of ranks. It keeps the player's own row in sight, and says when there is nothing to show.</summary>
public abstract class BoardList : Component, IListSource
{
    private const int RowsAbove = 2;   // of the player's own, once the list has gone there
    private const float JumpSeconds = 0.5f;

    public ListView scroller;
    public BoardSign sign;

    /// <summary>Asks for a name before the first look; nobody without one stands on a board.</summary>
    public PlayerNamePopup? playerNamePopup;

    private bool isStarted;

    /// <summary>Without a server a name would be of no use.</summary>
    protected static bool IsNameMissing => ApiClientBase.HasServer && !DataStores.Instance.ProfileStore.HasPlayerName();

    /// <summary>Where the player stands in the list; -1 for nowhere.</summary>
    protected int OwnIndex { get; set; } = -1;

    protected abstract int Count { get; }

    /// <summary>There is nobody to show, in the list or elsewhere.</summary>
    protected virtual bool IsEmpty => Count == 0;

    protected virtual string EmptyText => TextTranslator.Translate("Nobody is here yet. Be the first!");

    /// <summary>With the gap that follows.</summary>
    protected abstract float RowSize { get; }

    /// <summary>The player's own row, pinned to the foot.</summary>
    protected virtual SceneObject? OwnRow => null;

    public int GetNumberOfCells(ListView list) => Count;

    /// <summary>The last one leaves room for what is pinned to the foot.</summary>
    public float GetCellViewSize(ListView list, int index) => index == Count - 1 && OwnIndex >= 0 ? RowSize * 2 : RowSize;

    public abstract ListCell GetCellView(ListView list, int index);

    /// <summary>Goes where the player stands.</summary>
    public void OnScrollToMyPlayerIndex()
    {
        if (OwnIndex >= 0)
            scroller.JumpTo(OwnIndex - RowsAbove, JumpSeconds, Ease.Linear);
    }

    /// <summary>Asks the server again.</summary>
    public void Load()
    {
        if (IsEmpty)
            sign.ShowLoading();
        Fetch();
    }

    protected abstract void Fetch();

    /// <summary>Each time the board is opened.</summary>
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

    protected static Picture? FaceOf(GamePlayer player) => Menus.LevelController.ins?.songData?.GetCharacterIcon(player.AvatarId);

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
