/*
 * Reads, writes and runs calls that are stored as data: a target, the name of an operation and one
 * argument. Invoke runs the stored calls first, then the listeners added at run time.
 */
#include "Engine/Objects/EventList.h"

#include "Engine/Core/Log.h"

namespace Nimb::Engine {

void JsonForm<OperationArgument>::Read(JsonReader& reader, OperationArgument& value) {
    switch (reader.Kind()) {
        case JsonKind::Text: value = std::string(reader.ReadText()); break;
        // OperationArgument gets no bool from here: true becomes 1, and an operation that takes a
        // bool tests the number against 0.
        case JsonKind::Bool: value = reader.ReadBool() ? 1 : 0; break;
        case JsonKind::Integer: value = static_cast<int>(reader.ReadInteger()); break;
        case JsonKind::Object:
            reader.ReadObject([&](std::string_view key, JsonReader& member) {
                if (key != "object") return member.Skip();
                // The emplace makes the value an empty handle first, which Read then fills in
                // place.
                JsonForm<Handle<Object>>::Read(member, value.emplace<Handle<Object>>());
            });
            break;
        default: value = static_cast<float>(reader.ReadNumber());
    }
}

void JsonForm<OperationArgument>::Write(JsonWriter& writer, const OperationArgument& value) {
    if (const auto* text = std::get_if<std::string>(&value)) return writer.WriteText(*text);
    if (const auto* number = std::get_if<int>(&value)) return writer.WriteInteger(*number);
    if (const auto* fraction = std::get_if<float>(&value)) return writer.WriteNumber(*fraction);
    writer.WriteNull();
}

void StoredCall::Describe(Record<StoredCall>& record) {
    using Self = StoredCall;
    record.Field("target", &Self::Target);
    record.Field("operation", &Self::Operation);
    record.Field("argument", &Self::Argument);
}

void StoredCall::Run() const {
    // A target that is gone makes the call do nothing, whereas an unknown operation name is logged
    // as an error.
    if (!Target) return;
    const ComponentOperation* operation = Target->Class().FindOperation(Operation);
    if (!operation) return Log::Error("There is no operation " + Operation + ".", Target.Get());
    operation->Call(*Target, Argument);
}

void EventList::Describe(Record<EventList>& record) { record.Field("calls", &EventList::Stored); }

// Keeps the subscription, as a bare function cannot be named for removal later.
void EventList::AddListener(std::function<void()> listener) { _unnamed += _added.Subscribe(std::move(listener)); }

void EventList::RemoveAllListeners() {
    _unnamed.Dispose();
    _added.Clear();
}

void EventList::Invoke() const {
    // Walks a copy, since a call may change Stored.
    for (const StoredCall& call : std::vector(Stored)) call.Run();
    _added();
}

}
