/*
 * Finds a property or field by name and gives access to it as four floats, whatever its type. Find
 * first picks the component, then looks in fixed tables of properties, and only then among the
 * fields that the class describes. Properties go through their getter and setter, fields through a
 * raw address. The tables are static, so pointers into them stay valid after the lookup. A name
 * that leads nowhere gives an empty value.
 */
#include "Engine/Animation/AnimatedValue.h"

#include <cmath>
#include <map>
#include <typeindex>

#include "Engine/Core/Color.h"
#include "Engine/Objects/RectTransform.h"

namespace Nimb::Engine {

namespace {

template <class Number>
    requires std::is_arithmetic_v<Number>
Vector4 ToNumbers(Number value) {
    return {static_cast<float>(value), 0, 0, 0};
}
Vector4 ToNumbers(Vector2 value) { return {value.x, value.y, 0, 0}; }
Vector4 ToNumbers(Vector3 value) { return {value.x, value.y, value.z, 0}; }
Vector4 ToNumbers(Vector4 value) { return value; }
Vector4 ToNumbers(Quaternion value) { return {value.x, value.y, value.z, value.w}; }
Vector4 ToNumbers(Color value) { return {value.r, value.g, value.b, value.a}; }

template <class T>
T FromNumbers(Vector4 value) {
    // This has to come first because bool counts as integral, too. Numbers between 0 and 1 switch
    // above the middle: 0.5 is still false, 0.6 is true.
    if constexpr (std::is_same_v<T, bool>) {
        return value.x > 0.5f;
    } else if constexpr (std::is_integral_v<T>) {
        // Rounds to the nearest whole number, so 2.9 gives 3 where a cast would give 2.
        return static_cast<T>(std::lround(value.x));
    } else if constexpr (std::is_arithmetic_v<T>) {
        return static_cast<T>(value.x);
    } else if constexpr (std::is_same_v<T, Vector2>) {
        return {value.x, value.y};
    } else if constexpr (std::is_same_v<T, Vector3>) {
        return {value.x, value.y, value.z};
    } else {
        return {value.x, value.y, value.z, value.w};
    }
}

// Writing marks whole trees as changed, so values that stay as they are keep quiet.
template <class Target, auto Get, auto Set>
ValueAccess Property() {
    using Value = std::remove_cvref_t<std::invoke_result_t<decltype(Get), const Target&>>;
    // The unnamed pointer is the address of a field, which properties don't need. The casts are
    // unchecked, so the target must already be known to be a Target, as FindProperty makes sure
    // with dynamic_cast.
    return {[](const Object& target, const void*) {
                return ToNumbers(std::invoke(Get, static_cast<const Target&>(target)));
            },
            [](Object& target, void*, Vector4 numbers) {
                const auto value = FromNumbers<Value>(numbers);
                auto& owner = static_cast<Target&>(target);
                // Compared after the conversion: Enabled set to 0.7 and then to 0.9 is true both
                // times, so the second write calls no setter.
                if (!(std::invoke(Get, owner) == value)) std::invoke(Set, owner, value);
            },
            std::is_same_v<Value, Quaternion>};
}

// Works straight on the address, which must lead to exactly this type. Unlike Property it stores
// without comparing, and the object is not told.
template <class Value>
std::pair<const std::type_index, ValueAccess> Field() {
    return {typeid(Value),
            {[](const Object&, const void* field) { return ToNumbers(*static_cast<const Value*>(field)); },
             [](Object&, void* field, Vector4 value) { *static_cast<Value*>(field) = FromNumbers<Value>(value); }}};
}

const ValueAccess* FindProperty(const std::string& name, const Component& component) {
    static const std::map<std::string, ValueAccess, std::less<>> ofTransforms{
        {"LocalPosition", Property<Transform, &Transform::LocalPosition, &Transform::SetLocalPosition>()},
        {"LocalEulerAngles", Property<Transform, &Transform::LocalRotation, &Transform::SetLocalRotation>()},
        {"LocalScale", Property<Transform, &Transform::LocalScale, &Transform::SetLocalScale>()}};
    static const std::map<std::string, ValueAccess, std::less<>> ofRectangles{
        {"AnchoredPosition",
         Property<RectTransform, &RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition>()},
        {"SizeDelta", Property<RectTransform, &RectTransform::SizeDelta, &RectTransform::SetSizeDelta>()},
        {"AnchorMin", Property<RectTransform, &RectTransform::AnchorMin, &RectTransform::SetAnchorMin>()},
        {"AnchorMax", Property<RectTransform, &RectTransform::AnchorMax, &RectTransform::SetAnchorMax>()},
        {"Pivot", Property<RectTransform, &RectTransform::Pivot, &RectTransform::SetPivot>()}};
    static const ValueAccess enabled = Property<Component, &Component::IsEnabled, &Component::SetEnabled>();

    if (name == "Enabled") return &enabled;
    // A name that is missing here, such as LocalScale, goes on to the next line, which accepts
    // rectangles as well.
    if (dynamic_cast<const RectTransform*>(&component) && ofRectangles.contains(name)) return &ofRectangles.at(name);
    if (dynamic_cast<const Transform*>(&component) && ofTransforms.contains(name)) return &ofTransforms.at(name);
    return nullptr;
}

const ValueAccess* FindFieldAccess(const std::type_info& type) {
    static const std::map<std::type_index, ValueAccess> all{Field<float>(),   Field<double>(),  Field<int>(),
                                                            Field<bool>(),    Field<Vector2>(), Field<Vector3>(),
                                                            Field<Vector4>(), Field<Color>()};
    const auto found = all.find(type);
    return found == all.end() ? nullptr : &found->second;
}

Component* FindComponent(const SceneObject& object, const std::string& name) {
    // A rectangle is a transform, too.
    if (name == "Transform") return &object.GetTransform();
    // Of several components with the same class name, the first in the list is taken.
    for (Component* component : object.Components()) {
        if (component->Class().Name == name) return component;
    }
    return nullptr;
}

}

AnimatedValue AnimatedValue::Find(const SceneObject& object, const std::string& component, const std::string& field) {
    static const ValueAccess active = Property<SceneObject, &SceneObject::IsActiveSelf, &SceneObject::SetActive>();
    // An empty component name means the object itself, which has just the one value, Active. The
    // cast is needed because the value must be able to write to it.
    if (component.empty())
        return field == "Active" ? AnimatedValue(const_cast<SceneObject&>(object), active) : AnimatedValue();

    Component* found = FindComponent(object, component);
    if (!found) return {};
    if (const ValueAccess* access = FindProperty(field, *found)) return {*found, *access};
    const RecordField* described = found->Class().Fields.Find(field);
    const ValueAccess* access = described ? FindFieldAccess(described->Type->Type) : nullptr;
    if (!access) return {};
    // The cast to void* gives the start of the complete object, which may differ from the
    // Component part when a class has several bases. The address of the field is worked out from
    // there.
    return {*found, *access, described->In(dynamic_cast<void*>(found))};
}

bool AnimatedValue::operator==(const AnimatedValue& other) const {
    // Equal means leading to the same place, whatever is stored there now. The field has to be
    // compared because two fields of one type share the same access.
    return _target == other._target && _access == other._access && _field == other._field;
}

}
