using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Client;

/// <summary>Reads documents whose members bear the names of static fields.</summary>
public static class StaticJson
{
    static readonly JsonSerializerOptions options = new() { IncludeFields = true };

    /// <summary>Fields that the document lacks keep their values.</summary>
    public static void ReadInto(Type record, string json)
    {
        foreach (var (name, value) in JsonNode.Parse(json)?.AsObject() ?? throw new JsonException("no JSON object"))
            if (value != null && record.GetField(name) is { IsStatic: true, IsInitOnly: false, IsLiteral: false } field)
                field.SetValue(null, Read(value, field.FieldType));
    }

    // whole numbers may come with a point
    static object? Read(JsonNode value, Type type) =>
        type switch
        {
            { IsEnum: true } => Enum.ToObject(type, value.GetValue<int>()),
            { IsPrimitive: true } when type != typeof(bool) => Convert.ChangeType(
                value.GetValue<decimal>(),
                type,
                CultureInfo.InvariantCulture
            ),
            _ => value.Deserialize(type, options),
        };
}
