using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Client;

/// <summary>What the SDK of a channel reports. Its messages name these members.</summary>
public enum SDKEventType
{
    EVENT_ERROR,
    EVENT_LOGIN_RESULT,
    EVENT_PAY_RESULT,
    EVENT_LOGOUT,
    EVENT_UPDATE_FINISH,
    EVENT_INIT_FINISH,
    EVENT_RELOGIN,
    EVENT_CANCEL_EXIT_GAME,
    EVENT_RECEIVE_LOCAL_PUSH,
    EVENT_SHARE_RESULT,
    EVENT_GET_FRIEND_RESULT,
    EVENT_GET_DATA,
    Event_EXTRA_FUNCTION,
    EVENT_IDENTIFY,
    EVENT_SWITCH,
}

public sealed record SdkEvent(SDKEventType Type, SdkData Data);

/// <summary>A record that goes to the device or comes from it: texts by key, as one JSON object.</summary>
public sealed class SdkData
{
    static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    static readonly HashSet<string> secrets = new(
        ["token", "payToken", "pfkey", "purchaseToken", "accessToken"],
        StringComparer.OrdinalIgnoreCase
    );

    readonly JsonObject entries;

    public SdkData() => entries = [];

    SdkData(JsonObject entries) => this.entries = entries;

    /// <summary>None when it is no JSON object.</summary>
    public static SdkData? Parse(string text)
    {
        try
        {
            return JsonNode.Parse(text, null, new() { AllowDuplicateProperties = false }) is JsonObject entries ? new(entries) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>None for a missing key.</summary>
    public string? this[string key]
    {
        get => entries[key]?.ToString();
        set => entries[key] = value;
    }

    public int Int(string key) => int.TryParse(this[key], out var number) ? number : 0;

    public long Long(string key) => long.TryParse(this[key], out var number) ? number : 0;

    public SdkData? Record(string key) => entries[key] is JsonObject inner ? new(inner) : null;

    public void Set(string key, SdkData inner) => entries[key] = inner.entries.DeepClone();

    /// <summary>As the device reads it.</summary>
    public string Json => entries.ToJsonString(plain);

    /// <summary>For the log: whatever opens an account or proves a payment is masked.</summary>
    public override string ToString()
    {
        var shown = entries.DeepClone().AsObject();
        Mask(shown);
        return shown.ToJsonString(plain);
    }

    static void Mask(JsonObject record)
    {
        foreach (var (key, value) in record.ToList())
            if (secrets.Contains(key))
                record[key] = "***";
            else if (value is JsonObject inner)
                Mask(inner);
    }
}
