namespace Lampway;

/// <summary>For testers: puts the backup of any player in the place of the profile here.</summary>
public class LoadUserByIDScene : SceneController
{
    public TextInput inputField = null!;

    public override void OnSet(object? data) => inputField.text = "";

    /// <summary>Takes an id also as it was copied, with what stands before it.</summary>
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
