/*
 * Resolves a reference to a sound event by its path when it has one, else by its id, and stores
 * whichever it holds as text.
 */
#include "Framework/Sound/EventReference.h"

#include "Engine/Sound/Sound.h"

namespace Nimb::Framework {

EventReference EventReference::FromPath(std::string_view path) { return EventReference(Sound::FindEvent(path).Id); }

const SoundEvent& EventReference::Event() const {
    return _path.empty() ? Sound::FindEvent(_id) : Sound::FindEvent(_path);
}

Guid EventReference::Id() const { return _path.empty() ? _id : Event().Id; }

}

namespace Nimb::Engine {

void JsonForm<Framework::EventReference>::Read(JsonReader& reader, Framework::EventReference& value) {
    value = {};
    const std::string_view text = reader.ReadText();
    // A path is kept unresolved, so reading works before its bank is there; empty text leaves the
    // value null.
    if (text.starts_with("event:/")) {
        value._path = text;
    } else if (!text.empty()) {
        value._id = Guid::Parse(text);
    }
}

void JsonForm<Framework::EventReference>::Write(JsonWriter& writer, const Framework::EventReference& value) {
    writer.WriteText(value._path.empty() ? value._id.ToString() : value._path);
}

}
