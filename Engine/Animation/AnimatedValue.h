#pragma once

#include "Engine/Animation/Fwd.h"
#include "Engine/Core/Vector.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// How numbers get into and out of values of one type.
struct ValueAccess {
    Vector4 (*Read)(const Object& target, const void* field);
    void (*Write)(Object& target, void* field, Vector4 value);
    // Curves hold its angles, while it blends as a quaternion.
    bool IsRotation = false;
};

// Something that clips can move, found once by its names.
class AnimatedValue {
public:
    AnimatedValue() = default;
    // Empty when there is none, or when it is of a type that cannot be moved.
    static AnimatedValue Find(const SceneObject& object, const std::string& component, const std::string& field);

    explicit operator bool() const { return _access && _target; }
    bool operator==(const AnimatedValue& other) const;

    // The target must still be there.
    Vector4 Read() const { return _access->Read(*_target, _field); }
    void Write(Vector4 value) const { _access->Write(*_target, _field, value); }
    bool IsRotation() const { return _access->IsRotation; }

private:
    AnimatedValue(Object& target, const ValueAccess& access, void* field = nullptr)
        : _target(target), _access(&access), _field(field) {}

    Handle<Object> _target;
    const ValueAccess* _access = nullptr;
    void* _field = nullptr;
};

}
