/*
 * Wraps a shared pointer to settings so that it behaves like a value: copying the wrapper copies
 * the settings, while moving it hands them on. The specialisations below let the engine read,
 * write and search such settings as if the wrapper were not there.
 */
#pragma once

#include <memory>
#include <utility>

#include "Engine/Records/Kinds.h"

// Settings of one of several kinds, as a value. The copy of a template has its own, which refer to its own parts.
namespace Nimb::Framework {

template <class Base>
class Authored {
public:
    Authored() = default;
    // Takes over the given pointer without copying, so the caller may still share these settings.
    template <class Derived>
    Authored(std::shared_ptr<Derived> value) : _value(std::move(value)) {}
    // CopyOfKind gets the base reference and makes the new object, so a change to one copy does
    // not reach the other.
    Authored(const Authored& other) : _value(other._value ? Engine::CopyOfKind(*other._value) : nullptr) {}
    Authored(Authored&&) noexcept = default;
    // The parameter is already a copy or a moved value, so assigning an object to itself does no
    // harm.
    Authored& operator=(Authored other) noexcept {
        _value = std::move(other._value);
        return *this;
    }
    ~Authored() = default;

    // Null when nothing was authored.
    const std::shared_ptr<Base>& Get() const { return _value; }

private:
    friend struct Engine::JsonForm<Authored>;

    std::shared_ptr<Base> _value;
};

}

namespace Nimb::Engine {

template <class Base>
struct JsonForm<Framework::Authored<Base>> {
    using Form = JsonForm<std::shared_ptr<Base>>;

    static void Read(JsonReader& reader, Framework::Authored<Base>& value) { Form::Read(reader, value._value); }
    static void Write(JsonWriter& writer, const Framework::Authored<Base>& value) { Form::Write(writer, value._value); }
    static bool IsNull(const Framework::Authored<Base>& value) { return Form::IsNull(value._value); }
};

template <class Base>
struct ReferencesIn<Framework::Authored<Base>> {
    static void Visit(Framework::Authored<Base>& value, VisitReference visit) {
        Base* settings = value.Get().get();
        const Kind<Base>* kind = settings ? Kind<Base>::Of(*settings) : nullptr;
        // The fields belong to the derived kind, so they need the address of the whole object,
        // which dynamic_cast to void* gives even when Base lies at an offset in it. Null settings
        // and unknown kinds are passed by.
        if (kind) kind->Fields().VisitReferences(dynamic_cast<void*>(settings), visit);
    }
};

}
