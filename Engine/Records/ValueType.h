/*
 * Lets code that knows a field only by its description handle the value behind a void pointer.
 * Each type has one constant table of plain functions, TypeOfValue<T>::Value, chosen at compile
 * time and handed out by ValueType::Of<T>(). ValueOperations<T> casts the pointer back, so it must
 * lead to a living T of just the type whose table is used. ReferencesIn goes through lists,
 * dictionaries and records and shows the handles in them as ObjectReferences.
 */
#pragma once

#include <type_traits>
#include <typeinfo>
#include <vector>

#include "Engine/Core/FunctionRef.h"
#include "Engine/Records/JsonForm.h"

namespace Nimb::Engine {

// A handle whose type is known only at run time.
struct ObjectReference {
    // The T of Handle<T>, which may be an interface, and not the type of the object held now.
    const std::type_info& Type;
    void* Handle;
    Object* (*GetObject)(void* handle);
    // False, with the handle left empty, when the object is of another type.
    bool (*SetObject)(void* handle, Object* object);

    Object* Get() const { return GetObject(Handle); }
    // Setting null empties the handle and returns false as well.
    bool Set(Object* object) const { return SetObject(Handle, object); }
};
using VisitReference = FunctionRef<void(const ObjectReference&)>;

// What can be done with a field of which only the description is at hand.
struct ValueType {
    const std::type_info& Type;
    void (*Read)(JsonReader& reader, void* value);
    void (*Write)(JsonWriter& writer, const void* value);
    bool (*IsNull)(const void* value);
    // Null for what cannot be copied.
    void (*Assign)(void* to, const void* from);
    // Shows every handle within the value.
    void (*VisitReferences)(void* value, VisitReference visit);
    // What a list holds; null for all else.
    const ValueType* Item;
    // For lists; null for all else.
    std::size_t (*Count)(const void* list);
    // May move the items, so pointers to them, and ObjectReferences made from them, are no longer
    // good afterwards.
    void (*Resize)(void* list, std::size_t count);
    // The description of a record; null for all else.
    const RecordType& (*Fields)();

    template <class T>
    static const ValueType& Of();
};

template <class T>
constexpr bool HoldsReferences();

template <class T>
struct ReferencesIn {
    // True means that handles are possible, not that there are any: a dictionary of int says true,
    // and its Visit then finds none. The fields of a record are not looked at, so a record with a
    // list of itself is settled at once.
    static constexpr bool Any = requires { typename T::mapped_type; } || requires { T::Describe; };

    static void Visit(T& value, VisitReference visit) {
        if constexpr (requires { typename T::mapped_type; }) {
            for (auto& entry : value) ReferencesIn<typename T::mapped_type>::Visit(entry.second, visit);
        } else if constexpr (requires { T::Describe; }) {
            RecordReferences(value, visit);
        }
    }
};

// Has no Any, which HoldsReferences takes as true. The ObjectReference keeps the address of the
// handle and is good only while the handle stays in its place.
template <class T>
struct ReferencesIn<Handle<T>> {
    static void Visit(Handle<T>& value, VisitReference visit) {
        visit({typeid(T), &value,
               [](void* handle) -> Object* {
                   T* target = static_cast<Handle<T>*>(handle)->Get();
                   if constexpr (std::is_base_of_v<Object, T>) {
                       return target;
                   } else {
                       // An interface has no static way to Object, so the object is found through
                       // its run-time type.
                       return dynamic_cast<Object*>(target);
                   }
               },
               [](void* handle, Object* object) {
                   T* target = dynamic_cast<T*>(object);
                   *static_cast<Handle<T>*>(handle) = target;
                   return target != nullptr;
               }});
    }
};

template <class T>
struct ReferencesIn<std::vector<T>> {
    // Follows the nesting down: a list of lists of int gives false because int does.
    static constexpr bool Any = HoldsReferences<T>();

    static void Visit(std::vector<T>& values, VisitReference visit) {
        // std::vector<bool> has no bool& to its items, so the loop would not compile for it.
        if constexpr (!std::is_same_v<T, bool>) {
            for (T& value : values) ReferencesIn<T>::Visit(value, visit);
        }
    }
};

// False where no handle can be.
template <class T>
constexpr bool HoldsReferences() {
    if constexpr (requires { ReferencesIn<T>::Any; }) {
        return ReferencesIn<T>::Any;
    } else {
        return true;
    }
}

template <class T>
struct TypeOfValue {
    static const ValueType Value;
};

template <class T>
struct ItemOf {
    static constexpr const ValueType* Type() { return nullptr; }
    static constexpr std::size_t (*Count)(const void*) = nullptr;
    static constexpr void (*Resize)(void*, std::size_t) = nullptr;
};
template <class T>
struct ItemOf<std::vector<T>> {
    static constexpr const ValueType* Type() { return &TypeOfValue<T>::Value; }
    static std::size_t Count(const void* list) { return static_cast<const std::vector<T>*>(list)->size(); }
    static void Resize(void* list, std::size_t count) { static_cast<std::vector<T>*>(list)->resize(count); }
};

template <class T>
const RecordType& RecordTypeOf();

template <class T>
constexpr const RecordType& (*FieldsOf())() {
    if constexpr (requires { T::Describe; }) {
        // Only the address is taken here; the description is not asked for until someone calls the
        // function.
        return &RecordTypeOf<T>;
    } else {
        return nullptr;
    }
}

// The operations on one type. What does nothing for most types is one function for all of them.
inline bool IsNeverNull(const void*) { return false; }
inline void VisitNothing(void*, VisitReference) {}

// A member is compiled only when it is used, so Assign does not get in the way of a T that cannot
// be copied.
template <class T>
struct ValueOperations {
    static void Read(JsonReader& reader, void* value) { JsonForm<T>::Read(reader, *static_cast<T*>(value)); }
    static void Write(JsonWriter& writer, const void* value) {
        JsonForm<T>::Write(writer, *static_cast<const T*>(value));
    }
    static bool IsNull(const void* value) { return JsonForm<T>::IsNull(*static_cast<const T*>(value)); }
    static void Assign(void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); }
    static void Visit(void* value, VisitReference visit) { ReferencesIn<T>::Visit(*static_cast<T*>(value), visit); }
};

template <class T>
constexpr auto NullFunction() -> bool (*)(const void*) {
    if constexpr (requires(const T& value) { JsonForm<T>::IsNull(value); }) {
        return &ValueOperations<T>::IsNull;
    } else {
        return &IsNeverNull;
    }
}

template <class T>
constexpr auto AssignFunction() -> void (*)(void*, const void*) {
    if constexpr (std::is_copy_assignable_v<T>) {
        return &ValueOperations<T>::Assign;
    } else {
        return nullptr;
    }
}

template <class T>
constexpr auto VisitFunction() -> void (*)(void*, VisitReference) {
    if constexpr (HoldsReferences<T>()) {
        return &ValueOperations<T>::Visit;
    } else {
        return &VisitNothing;
    }
}

// The entries are matched to the fields of ValueType by position alone. With constinit the table
// is ready before constructors of static objects run, so those may use it.
template <class T>
constinit const ValueType TypeOfValue<T>::Value{
    typeid(T),          &ValueOperations<T>::Read, &ValueOperations<T>::Write, NullFunction<T>(), AssignFunction<T>(),
    VisitFunction<T>(), ItemOf<T>::Type(),         ItemOf<T>::Count,           ItemOf<T>::Resize, FieldsOf<T>()};

template <class T>
const ValueType& ValueType::Of() {
    return TypeOfValue<T>::Value;
}

}
