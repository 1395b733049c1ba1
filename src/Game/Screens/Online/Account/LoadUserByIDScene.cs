namespace Lampway;

/// <summary>For testers: replaces the local profile by another player's backup.</summary>
public class LoadUserByIDScene : SceneController
{
    public TextInput inputField = null!;

    public override void OnSet(object? data) => inputField.text = "";

    /// <summary>Loads the typed id. Ignores a label in front of it, as in a copied one.</summary>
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
