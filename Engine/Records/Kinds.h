#pragma once

#include <algorithm>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Core/TypeName.h"
#include "Engine/Records/Record.h"

// Lists of objects of several classes with one base, such as the tracks of a timeline. The list holds shared pointers
// to the base, and each object tells its class as its first member:
//     {"type": "ActivationTrack", "name": "Panel"}
// A class joins by a line in its source file, from any layer:
//     const RegisterKind<Track, ActivationTrack> registered;
namespace Nimb::Engine {

template <class Base>
struct Kind {
    std::string Name;
    const std::type_info* Type;
    std::shared_ptr<Base> (*Create)();
    // Of the whole object, not of its base.
    const RecordType& (*Fields)();

    static std::vector<Kind>& All() {
        static std::vector<Kind> kinds;
        return kinds;
    }
    // Null when there is none.
    static const Kind* Find(std::string_view name) {
        const auto found = std::ranges::find(All(), name, &Kind::Name);
        return found == All().end() ? nullptr : &*found;
    }
    static const Kind* Of(const Base& object) {
        const auto found = std::ranges::find_if(All(), [&](const Kind& kind) { return *kind.Type == typeid(object); });
        return found == All().end() ? nullptr : &*found;
    }
};

template <class Base, class T>
struct RegisterKind {
    RegisterKind() {
        Kind<Base>::All().push_back({TypeName<T>(), &typeid(T),
                                     []() -> std::shared_ptr<Base> { return std::make_shared<T>(); },
                                     &RecordTypeOf<T>});
    }
};

// Says of a base that its objects are read and written by their kind.
template <class Base>
concept HasKinds = requires { typename Base::WithKinds; };

template <HasKinds Base>
struct JsonForm<std::shared_ptr<Base>> {
    static void Read(JsonReader& reader, std::shared_ptr<Base>& value) {
        value = nullptr;
        if (reader.IsNull()) return;
        const RecordType* type = nullptr;
        reader.ReadObject([&](std::string_view key, JsonReader& member) {
            if (!type) {
                const Kind<Base>* kind = key == "type" ? Kind<Base>::Find(member.ReadText()) : nullptr;
                if (!kind) member.Fail("the first member must be a type that is known here");
                value = kind->Create();
                type = &kind->Fields();
            } else if (const RecordField* field = type->Find(key)) {
                if (!member.IsNull()) field->Read(member, field->In(Whole(*value)));
            } else {
                member.Skip();
            }
        });
        if (!type) reader.Fail("the type is missing");
        Call(type->AfterReading, *value);
    }
    static void Write(JsonWriter& writer, const std::shared_ptr<Base>& value) {
        const Kind<Base>* kind = value ? Kind<Base>::Of(*value) : nullptr;
        if (!kind) return writer.WriteNull();
        Call(kind->Fields().BeforeWriting, *value);
        writer.WriteObject([&] {
            writer.WriteKey("type");
            writer.WriteText(kind->Name);
            for (const RecordField& field : kind->Fields().Fields) {
                const void* member = field.In(Whole(*value));
                if (field.Type->IsNull(member)) continue;
                writer.WriteKey(field.Name);
                field.Write(writer, member);
            }
        });
    }
    static bool IsNull(const std::shared_ptr<Base>& value) { return !value; }

private:
    static void* Whole(Base& object) { return dynamic_cast<void*>(&object); }
    static void Call(const std::vector<RecordCall>& calls, Base& object) {
        for (const RecordCall& call : calls) call.Operation(static_cast<char*>(Whole(object)) + call.Offset);
    }
};

// A new object of the same kind with the same fields. Throws an ArgumentException for a kind that is not registered.
template <HasKinds Base>
std::shared_ptr<Base> CopyOfKind(const Base& original) {
    const Kind<Base>* kind = Kind<Base>::Of(original);
    if (!kind) throw ArgumentException("This kind is not registered: " + TypeName(typeid(original)));
    std::shared_ptr<Base> copy = kind->Create();
    for (const RecordField& field : kind->Fields().Fields) {
        const void* from = field.In(dynamic_cast<const void*>(&original));
        if (field.Type->Assign) field.Type->Assign(field.In(dynamic_cast<void*>(copy.get())), from);
    }
    return copy;
}

}
