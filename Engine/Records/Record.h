#pragma once

#include <bit>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Records/Notes.h"
#include "Engine/Records/ValueType.h"

// The one way to say which fields a type has. The header declares
//     struct ShopRow {
//         ShopKey Key;
//         int Price = 10;
//         static void Describe(Record<ShopRow>& record);
//     };
// and the source file lists the fields:
//     void ShopRow::Describe(Record<ShopRow>& record) {
//         record.Field<&ShopRow::Key>();
//         record.Field("cost", &ShopRow::Price);
//     }
// Json.h then reads and writes it. Members that are absent or null keep their default, unknown ones are ignored.
namespace Nimb::Engine {

struct RecordField {
    std::string Name;
    std::ptrdiff_t Offset;
    const ValueType* Type;
    void (*Read)(JsonReader& reader, void* value);
    void (*Write)(JsonWriter& writer, const void* value);
    // A null keeps the default unless the form says that it reads it.
    bool ReadsNull = false;
    Engine::Notes Notes = {};

    void* In(void* record) const { return static_cast<char*>(record) + Offset; }
    const void* In(const void* record) const { return static_cast<const char*>(record) + Offset; }
};

// A call on the record itself or on one of its bases.
struct RecordCall {
    void (*Operation)(void* part);
    std::ptrdiff_t Offset;
};

struct RecordType {
    std::vector<RecordField> Fields;
    std::vector<RecordCall> AfterReading;
    std::vector<RecordCall> BeforeWriting;

    // Null when there is none. Members mostly come in the order of the description, so the search starts at a hint.
    const RecordField* Find(std::string_view name, std::size_t hint = 0) const;
    RecordField& Add(std::string_view name, std::ptrdiff_t offset, const ValueType& type);
    void Read(JsonReader& reader, void* record) const;
    void Write(JsonWriter& writer, void* record) const;
    void VisitReferences(void* record, VisitReference visit) const;
};

template <class T>
const RecordType& RecordTypeOf();

// The compiler spells the member in the signature of this function, so the name stands nowhere twice.
template <auto Member>
constexpr std::string_view MemberName() {
    const std::string_view signature = __PRETTY_FUNCTION__;
    const std::size_t start = signature.rfind(':') + 1;
    return signature.substr(start, signature.size() - start - 1);
}

template <class T, class Member>
class FieldBuilder {
public:
    explicit FieldBuilder(RecordField& field) : _field(field) {}

    // Reads and writes this member by a form of its own, with the functions of a JsonForm. One that wants to see nulls
    // has a constant ReadsNull.
    template <class Form>
    void As() {
        _field.ReadsNull = requires { Form::ReadsNull; };
        _field.Read = [](JsonReader& reader, void* value) { Form::Read(reader, *static_cast<Member*>(value)); };
        _field.Write = [](JsonWriter& writer, const void* value) {
            Form::Write(writer, *static_cast<const Member*>(value));
        };
    }
    // Adds notes, each of a class of its own.
    template <class... Note>
    void With(const Note&... notes) {
        (_field.Notes.Add(notes), ...);
    }

private:
    RecordField& _field;
};

template <class T>
class Record {
public:
    // The offset is where T lies within the whole record.
    explicit Record(RecordType& type, std::ptrdiff_t offset = 0) : _type(type), _offset(offset) {}

    // By the member's own name.
    template <auto Member>
    auto Field() {
        return Field(MemberName<Member>(), Member);
    }
    template <class Member, class Owner>
    FieldBuilder<T, Member> Field(std::string_view name, Member Owner::* member) {
        // A pointer to a member is the member's distance from the start of its object.
        Member T::* own = member;
        static_assert(sizeof own == sizeof(std::ptrdiff_t));
        return FieldBuilder<T, Member>(
            _type.Add(name, _offset + std::bit_cast<std::ptrdiff_t>(own), ValueType::Of<Member>()));
    }
    // Several by their own names: Fields<&ShopRow::Key, &ShopRow::Price>()
    template <auto... Members>
    void Fields() {
        (Field(MemberName<Members>(), Members), ...);
    }
    // All that the base class describes.
    template <class Base>
    void Extends() {
        Record<Base> base(_type, _offset + BaseOffset<Base>());
        Base::Describe(base);
    }
    template <void (T::*Operation)()>
    void AfterReading() {
        _type.AfterReading.push_back({[](void* part) { (static_cast<T*>(part)->*Operation)(); }, _offset});
    }
    template <void (T::*Operation)()>
    void BeforeWriting() {
        _type.BeforeWriting.push_back({[](void* part) { (static_cast<T*>(part)->*Operation)(); }, _offset});
    }

protected:
    template <class Base>
    static std::ptrdiff_t BaseOffset() {
        // Any address other than null will do, since nothing is read there.
        auto* whole = reinterpret_cast<T*>(alignof(T) * 64);
        return reinterpret_cast<char*>(static_cast<Base*>(whole)) - reinterpret_cast<char*>(whole);
    }

private:
    RecordType& _type;
    std::ptrdiff_t _offset;
};

template <class T>
concept Described = requires(Record<T>& record) { T::Describe(record); };

RecordType MakeRecordType(void (*describe)(RecordType& made));

template <class T>
const RecordType& RecordTypeOf() {
    static const RecordType type = MakeRecordType([](RecordType& made) {
        Record<T> record(made);
        T::Describe(record);
    });
    return type;
}

template <Described T>
struct JsonForm<T> {
    static void Read(JsonReader& reader, T& value) { RecordTypeOf<T>().Read(reader, &value); }
    static void Write(JsonWriter& writer, const T& value) { RecordTypeOf<T>().Write(writer, const_cast<T*>(&value)); }
};

template <class T>
void RecordReferences(T& value, VisitReference visit) {
    RecordTypeOf<T>().VisitReferences(&value, visit);
}

}
