namespace Client;

/// <summary>A scripted conversation. Nothing but loaded logic has any.</summary>
public sealed class ChatData
{
    public int m_ChatId;
    public List<ChatElem> m_List = [];
}

public sealed class ChatElem
{
    public int m_RoleId;
    public FaceType m_Face;
    public string m_Chat = "";
}

public enum FaceType
{
    no,
    happy,
    serious,
    sad,
}
