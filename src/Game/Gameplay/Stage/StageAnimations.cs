using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Plays a stage's animations before the song, after it and after a loss, one after the other. The player can skip them.</summary>
public sealed class StageAnimations(GameController play)
{
    private static readonly RunValue<string?> toldStory = new(null);   // last song, if the player has heard or skipped its story

    private List<SceneObject> playingAnimations = [];
    private Action afterAnimationsAction;
    private Routine? animationRoutine;

    /// <summary>Whether animations are being played.</summary>
    internal bool ArePlaying => animationRoutine is { IsDone: false };

    /// <summary>Removes the animations that aren't shown in this play.</summary>
    internal void Choose(MapData stage)
    {
        foreach (var list in new[] { stage.listStartAnimation, stage.listEndAnimation, stage.listLoseAnimation })
            list.RemoveAll(animation => !IsShown(animation));
        if (!PlaySetup.Current.Rules.IsStory || toldStory.Value != play.songID)
            toldStory.Value = null;
    }

    /// <summary>Whether an animation is shown in this play. Only the story shows its own, and not when the same song is played again. Free play may show none at all.</summary>
    internal bool IsShown(SceneObject animation)
    {
        bool isStory = PlaySetup.Current.Rules.IsStory;
        return animation.Get<InGameAnimationControl>() is { isStoryOnly: true }
            ? isStory && toldStory.Value != play.songID
            : isStory || GameConfig.IS_SHOW_ANIMATION_START_END_IN_FREEPLAY != 0;
    }

    /// <summary>Plays the animations before the song. Does nothing if they have begun already.</summary>
    /// <param name="then">Called when they are over or have been skipped.</param>
    internal void PlayStartAnimations(List<SceneObject> animations, Action then)
    {
        if (!ArePlaying && animations.Count > 0)
            Play(animations, play.mapData?.backgroundMusicStart, 0, then);
    }

    /// <summary>Plays the animations after the song, or those after a loss.</summary>
    /// <param name="then">Called when they are over or have been skipped; at once if there are none.</param>
    internal void PlayEndAnimations(List<SceneObject>? animations, Action then)
    {
        if (animations is not { Count: > 0 })
        {
            then();
            return;
        }

        AdsManager.Instance.showBannerView(checkPlayScene: true);
        play.FocusCharacter(null);
        Play(animations, play.mapData?.backgroundMusicEnd, GameConfig.ANIM_TIME, then);
    }

    /// <summary>Plays an animation to its end, unless it has been played already. It can be an animator, a conversation or a video.</summary>
    public IEnumerator PlayAnimationObject(SceneObject animation)
    {
        var control = animation.GetOrAddComponent<InGameAnimationControl>()!;
        if (control.isPlayed)
            yield break;
        control.isPlayed = true;
        if (animation.Get<Animator>() is { } animator)
        {
            animation.SetActive(true);
            yield return Wait.Seconds(animator.Clips.Count > 0 ? animator.Clips[0].Length / Math.Max(0.01f, animator.speed) : 0);
        }
        else if (animation.Find<Dialog>() is { } dialogue)
        {
            animation.SetActive(true);
            dialogue.Load($"maps/{play.songID}Dialogue", null);
            while (dialogue.Object.ActiveInScene)
                yield return null;
        }
        else if (animation.Get<VideoSiteVideoPlayer>() is { } film)
        {
            animation.SetActive(true);
            yield return film.PlayOnce(IsPaused);
        }
        else if (animation.Get<Video>() is { } video)
        {
            animation.SetActive(true);
            bool isOver = false;
            video.onEnd.Add(() => isOver = true);
            video.loop = false;   // a looping video would never end
            while (!isOver && video.Problem is null)
            {
                if (!IsPaused())
                    video.Play();   // again after a pause, which stops all videos
                yield return null;
            }
        }
        else
        {
            Log.Error("An animation is missing or not valid");
        }

        animation.SetActive(false);
    }

    /// <summary>Skips all animations up to the first that can't be skipped. While that one plays, this does nothing.</summary>
    internal void Skip()
    {
        if (animationRoutine is not { IsDone: false } running || playingAnimations.Exists(MustBeSeen))
            return;
        running.Stop();
        foreach (var animation in playingAnimations)
        {
            var control = animation.GetOrAddComponent<InGameAnimationControl>()!;
            if (!control.isPlayed && !control.canIgnore)
                break;
            control.isPlayed = true;
            animation.SetActive(false);
        }

        animationRoutine = play.StartRoutine(PlayAll(0));
    }

    private bool IsPaused() => play.gameState == GameState.PAUSE;

    private static bool MustBeSeen(SceneObject playing) => playing.IsActive && playing.Get<InGameAnimationControl>() is { isPlayed: true, canIgnore: false };

    private void Play(List<SceneObject> animations, Sound? music, float wait, Action then)
    {
        (play.isReadyToStart, playingAnimations, afterAnimationsAction) = (false, animations, then);
        play.gameUI.StartAnimation();
        if (music is not null)
            AudioManager2.Instance.PlayBGMusicTemp(music);
        animationRoutine = play.StartRoutine(PlayAll(wait));
    }

    /// <param name="wait">Seconds before the first one.</param>
    private IEnumerator PlayAll(float wait)
    {
        if (wait > 0)
            yield return Wait.Seconds(wait);
        foreach (var animation in playingAnimations)
            yield return PlayAnimationObject(animation);
        if (play.isPreparing())
        {
            toldStory.Value = PlaySetup.Current.Rules.IsStory ? play.songID : null;
            play.gameUI.EndAnimation();
        }
        else
        {
            play.gameUI.HideSkipButton();   // score and bars stay hidden, because the result follows
        }

        animationRoutine = null;
        afterAnimationsAction();
    }
}
