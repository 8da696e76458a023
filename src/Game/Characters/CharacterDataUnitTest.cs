/*
 * On start, checks each listed object and logs an error for every piece it lacks, without changing
 * the object.
 */
using Engine;

namespace LanternBeat.Characters;

/// <summary>Tells authors what their characters lack.</summary>
public sealed class CharacterDataUnitTest : Component
{
    public List<SceneObject> listCharacters = [];

    public static void CheckCharacter(SceneObject o)
    {
        // The text may stand anywhere in the name, in small letters: "my-default-1" is skipped
        // without a log entry.
        if (o.Name.Contains("default-", StringComparison.Ordinal))
            return;
        Log.Info("START Checking character " + o.Name);
        if (o.Get<Character>() is not { } character)
        {
            Log.Error(o.Name + " :: Character component missing");
            return;
        }

        (object? Piece, string Name)[] pieces = [(character.idleClip, "idleClip"), (character.iconDie, "iconDie"), (character.icon, "icon"), (character.animator, "animator")];
        // Doesn't stop at the first gap, so one run reports all four pieces if all are null.
        foreach (var (piece, name) in pieces)
            if (piece is null)
                Log.Error($"{o.Name} :: Character lacks {name}");
    }

    public void CheckAll() => listCharacters.ForEach(CheckCharacter);

    protected override void OnStart() => CheckAll();
}
