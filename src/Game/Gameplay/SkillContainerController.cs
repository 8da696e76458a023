using Engine;

namespace LanternBeat.Gameplay;

/// <summary>The buttons of a character's skills.</summary>
public class SkillContainerController : Component;
