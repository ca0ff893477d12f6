#pragma once

#include <string>
#include <string_view>

#include "Engine/Core/Guid.h"
#include "Engine/Records/JsonForm.h"
#include "Framework/Sound/Fwd.h"

namespace Nimb::Framework {

// An event that scene data or settings name. Files may write its path, which people can read, or its id.
class EventReference {
public:
    EventReference() = default;
    explicit EventReference(const Guid& id) : _id(id) {}
    // Throws a SoundEventNotFoundException for a path that no bank has.
    static EventReference FromPath(std::string_view path);

    bool IsNull() const { return _path.empty() && _id.IsNil(); }
    // Both throw a SoundEventNotFoundException for an event that no bank has.
    const SoundEvent& Event() const;
    Guid Id() const;

private:
    friend JsonForm<EventReference>;

    // Banks may come later than what refers to them.
    std::string _path;
    Guid _id;
};

}

template <>
struct Nimb::Engine::JsonForm<Nimb::Framework::EventReference> {
    using T = Nimb::Framework::EventReference;
    static void Read(JsonReader& reader, T& value);
    static void Write(JsonWriter& writer, const T& value);
    static bool IsNull(const T& value) { return value.IsNull(); }
};
