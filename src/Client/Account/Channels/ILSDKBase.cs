using Engine;

namespace Client;

/// <summary>An object that a store's activity can address. It passes each message to whoever has asked for them last.</summary>
public sealed class ILSDKBase : Component
{
    public static Action<string>? SDKCallBack;

    public static SceneObject CreateObj()
    {
        var relay = new SceneObject(ChannelSDKBase.ObjName, null) { Survives = true };
        relay.Add<ILSDKBase>();
        return relay;
    }

    [FromDevice]
    public void SDKJavaCallClient(string content) => SDKCallBack?.Invoke(content);
}
