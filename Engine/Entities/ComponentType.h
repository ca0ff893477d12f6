#pragma once

#include <compare>
#include <concepts>
#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <vector>

#include "Engine/Core/Object.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Entities/Entity.h"
#include "Engine/Injection/TypeKey.h"

namespace Nimb::Engine {

// Every struct can be a component. One that is not plain data says so:
//     struct CellCoordShared {
//         static constexpr auto StoredAs = ComponentKind::Shared;
//         FCell2 Coord;
//         bool operator==(const CellCoordShared&) const = default;
//     };
enum class ComponentKind {
    // A value for each entity, or a mere tag when it has no fields.
    Data,
    // Entities with equal values stand together, and the value is kept once.
    Shared,
    // Any number of values for each entity.
    Buffer,
    // Data and buffers that outlive their entity, until they are removed from what is left of it.
    State,
    StateBuffer,
    // A reference to an object of the engine, which itself is the component type.
    Object,
};

template <class T>
constexpr ComponentKind KindOfComponent() {
    if constexpr (std::is_base_of_v<Object, T>) {
        return ComponentKind::Object;
    } else if constexpr (requires {
                             { T::StoredAs } -> std::convertible_to<ComponentKind>;
                         }) {
        return T::StoredAs;
    } else {
        return ComponentKind::Data;
    }
}

// What an entity holds for a component, and back.
template <class T, ComponentKind Kind = KindOfComponent<T>()>
struct ComponentStorage {
    using Type = T;
};
template <class T>
struct ComponentStorage<T, ComponentKind::Buffer> {
    using Type = std::vector<T>;
};
template <class T>
struct ComponentStorage<T, ComponentKind::StateBuffer> {
    using Type = std::vector<T>;
};
template <class T>
struct ComponentStorage<T, ComponentKind::Object> {
    using Type = Handle<T>;
};
template <class T>
using StoredComponent = typename ComponentStorage<T>::Type;

// Neither a tag, which has no values, nor shared by many entities.
template <class T>
concept HasOwnValues = KindOfComponent<T>() != ComponentKind::Shared && !std::is_empty_v<StoredComponent<T>>;

template <class Stored>
struct ComponentOfStorage {
    using Type = Stored;
};
template <class T>
struct ComponentOfStorage<std::vector<T>> {
    using Type = T;
};
template <class T>
struct ComponentOfStorage<Handle<T>> {
    using Type = T;
};

// How a column of values is handled without knowing their type.
struct ColumnOperations {
    void (*Construct)(void* to, int count);
    // Copies one value many times.
    void (*Fill)(void* to, const void* from, int count);
    // Leaves raw memory behind.
    void (*Relocate)(void* to, void* from, int count);
    void (*Destroy)(void* at, int count);
};

struct SharedOperations {
    std::shared_ptr<const void> (*MakeDefault)();
    std::size_t (*Hash)(const void* value);
    bool (*Equals)(const void* left, const void* right);
};

struct ComponentInfo;

// The name of a component type, the same in all worlds.
struct ComponentType {
    int Index = -1;

    template <class T>
    static ComponentType Of();

    const ComponentInfo& Info() const;
    constexpr auto operator<=>(const ComponentType&) const = default;

private:
    static ComponentType Register(TypeKey key, ComponentInfo (*describe)());
};

struct ComponentInfo {
    std::string Name;
    ComponentKind Kind;
    // Zero for tags and shared values, which take no room in the chunks.
    int Size = 0;
    ColumnOperations Column{};
    SharedOperations Shared{};
    // The component that is computed from this one, if any.
    ComponentType WriteGroup;

    bool IsState() const { return Kind == ComponentKind::State || Kind == ComponentKind::StateBuffer; }
};

template <class Stored>
ColumnOperations MakeColumnOperations() {
    return {
        [](void* to, int count) { std::uninitialized_value_construct_n(static_cast<Stored*>(to), count); },
        [](void* to, const void* from, int count) {
            std::uninitialized_fill_n(static_cast<Stored*>(to), count, *static_cast<const Stored*>(from));
        },
        [](void* to, void* from, int count) {
            std::uninitialized_move_n(static_cast<Stored*>(from), count, static_cast<Stored*>(to));
            std::destroy_n(static_cast<Stored*>(from), count);
        },
        [](void* at, int count) { std::destroy_n(static_cast<Stored*>(at), count); },
    };
}

template <class T>
SharedOperations MakeSharedOperations() {
    return {
        []() -> std::shared_ptr<const void> { return std::make_shared<T>(); },
        // Types without a hash are few enough to be compared one by one.
        []([[maybe_unused]] const void* value) -> std::size_t {
            if constexpr (requires(const T& shared) { std::hash<T>{}(shared); }) {
                return std::hash<T>{}(*static_cast<const T*>(value));
            } else {
                return 0;
            }
        },
        [](const void* left, const void* right) {
            return *static_cast<const T*>(left) == *static_cast<const T*>(right);
        },
    };
}

template <class T>
ComponentInfo DescribeComponent() {
    ComponentInfo info{TypeName<T>(), KindOfComponent<T>()};
    if constexpr (KindOfComponent<T>() == ComponentKind::Shared) {
        info.Shared = MakeSharedOperations<T>();
    } else if constexpr (HasOwnValues<T>) {
        info.Size = sizeof(StoredComponent<T>);
        info.Column = MakeColumnOperations<StoredComponent<T>>();
    }
    if constexpr (requires { typename T::WriteGroup; }) info.WriteGroup = ComponentType::Of<typename T::WriteGroup>();
    return info;
}

template <class T>
ComponentType ComponentType::Of() {
    using Component = std::remove_cv_t<T>;
    static const ComponentType type = Register(KeyOf<Component>(), &DescribeComponent<Component>);
    return type;
}

}
