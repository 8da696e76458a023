using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Plays a stage's animations before the song, after it and after a loss, one after the other. The player can skip them.
public partial class GameController
{
    private static string? toldStory;

    public List<SceneObject> startAnimations { get; set; } = [];
    public List<SceneObject> playingAnimations { get; set; } = [];
    public Routine? animationRoutine { get; set; }

    /// <summary>Called when the animations are over or have been skipped.</summary>
    public Action? afterAnimationsAction { get; set; }

    /// <summary>Whether this is the player's first play, which ends on the home screen instead of a result.</summary>
    public bool isTutorialEnding { get; set; }

    /// <summary>Starts the animations before the song, if there are any and they haven't started yet.</summary>
    public virtual void PrepareStartAnimations()
    {
        if (mapData is { } stage && startAnimations.Count == 0)
        {
            ChooseAnimations(stage);
            startAnimations = stage.listStartAnimation;
        }

        if (startAnimations.Count > 0 && animationRoutine is null)
            PlayAnimations(startAnimations, PlayStartAnimations(), OnLoadingDone);
    }

    public void ClearStageAnimations()
    {
        mapData?.listStartAnimation.Clear();
        mapData?.listEndAnimation.Clear();
        mapData?.listLoseAnimation.Clear();
    }

    public virtual IEnumerator PlayStartAnimations()
    {
        gameUI.StartAnimation();
        if (mapData?.backgroundMusicStart is { } music)
            AudioManager2.Instance.PlayBGMusicTemp(music);
        return PlayAll(startAnimations);
    }

    public IEnumerator PlayEndAnimations() => PlayLastAnimations(mapData!.listEndAnimation);

    public virtual IEnumerator PlayLoseAnimations() => PlayLastAnimations(mapData!.listLoseAnimation);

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
            dialogue.Load($"maps/{songID}Dialogue", null);
            while (dialogue.Object.ActiveInScene)
                yield return null;
        }
        else if (animation.Get<Video>() is { } video)
        {
            animation.SetActive(true);
            video.loop = false;   // a looping video would never end
            video.Play();
            while (video.IsPlaying)
                yield return null;
        }
        else
        {
            Log.Error("An animation is missing or not valid");
        }

        animation.SetActive(false);
    }

    /// <summary>Skips all animations up to the first that can't be skipped.</summary>
    public virtual void SkipAnimation()
    {
        if (animationRoutine is not { IsDone: false } running)
            return;
        foreach (var animation in playingAnimations)
        {
            var control = animation.GetOrAddComponent<InGameAnimationControl>()!;
            if (!control.isPlayed && !control.canIgnore)
                break;
            control.isPlayed = true;
        }

        running.Stop();
        animationRoutine = StartRoutine(FinishSkippedAnimations());
    }

    public IEnumerator FinishSkippedAnimations()
    {
        foreach (var animation in playingAnimations)
        {
            if (animation.GetOrAddComponent<InGameAnimationControl>()!.isPlayed)
                animation.SetActive(false);
            else
                yield return PlayAnimationObject(animation);
        }

        FinishAnimations();
    }

    /// <summary>Removes the story's animations outside story mode, and when the same song is played again. Free play may show none at all.</summary>
    private void ChooseAnimations(MapData stage)
    {
        bool isStory = PlaySetup.Current.Rules.IsStory;
        if (!isStory && GameConfig.IS_SHOW_ANIMATION_START_END_IN_FREEPLAY == 0)
            ClearStageAnimations();
        if (!isStory || toldStory == songID)
            foreach (var list in new[] { stage.listStartAnimation, stage.listEndAnimation, stage.listLoseAnimation })
                list.RemoveAll(static animation => animation.Get<InGameAnimationControl>() is { isStoryOnly: true });
        toldStory = isStory ? songID : null;
    }

    private void PlayAnimations(List<SceneObject>? animations, IEnumerator steps, Action then)
    {
        if (animations is not { Count: > 0 })
        {
            then();
            return;
        }

        (isReadyToStart, playingAnimations, afterAnimationsAction) = (false, animations, then);
        animationRoutine = StartRoutine(Run(steps));
    }

    private IEnumerator Run(IEnumerator steps)
    {
        yield return steps;
        FinishAnimations();
    }

    private void FinishAnimations()
    {
        if (isPreparing())
            gameUI.EndAnimation();
        else
            gameUI.HideSkipButton();   // score and bars stay hidden, because the result follows
        animationRoutine = null;
        afterAnimationsAction?.Invoke();
    }

    private IEnumerator PlayLastAnimations(List<SceneObject> animations)
    {
        AdsManager.Instance.showBannerView(checkPlayScene: true);
        gameUI.StartAnimation();
        FocusCharacter(null);
        if (mapData?.backgroundMusicEnd is { } music)
            AudioManager2.Instance.PlayBGMusicTemp(music);
        yield return Wait.Seconds(GameConfig.ANIM_TIME);
        yield return PlayAll(animations);
    }

    private IEnumerator PlayAll(List<SceneObject> animations)
    {
        foreach (var animation in animations)
            yield return PlayAnimationObject(animation);
    }
}
