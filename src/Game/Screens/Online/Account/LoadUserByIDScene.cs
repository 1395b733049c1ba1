namespace Lampway;

/// <summary>For testers: replaces the local profile by another player's backup.</summary>
public class LoadUserByIDScene : SceneController
{
    public TextInput inputField = null!;

    public override void OnSet(object? data) => inputField.text = "";

    /// <summary>Loads the latest backup of the player with the typed id. Ignores a label before the id, such as "UID: ".</summary>
    public void OnClickBtn()
    {
        var id = inputField.text.Split(':')[^1].Trim();
        Patience.Ask<bool>(answered => Run(FirebaseRDB.Instance.LoadUserDataByID(id, answered)), none: false, isLoaded =>
        {
            if (isLoaded)
                Close();
        });
    }
}
