/*
 * Blends clips into the values they move below a root object. The constructor resolves each curve
 * once into a slot, which is one value, and a channel, which is one number of it. In a frame,
 * Begin resets the results to the defaults, Add gathers weighted sums, EndLayer turns them into
 * results that lie under the next layer, and Write hands them to the objects.
 */
#include "Engine/Animation/Pose.h"

#include <algorithm>
#include <cmath>

#include "Engine/Animation/AnimationClip.h"
#include "Engine/Core/Log.h"

namespace Nimb::Engine {

namespace {

Quaternion ToQuaternion(Vector4 value) { return {value.x, value.y, value.z, value.w}; }
Vector4 ToVector(Quaternion value) { return {value.x, value.y, value.z, value.w}; }
// Curves hold rotations as angles, so a resting rotation must take that form before curves can
// replace parts of it.
Vector4 ToAngles(Vector4 rotation) {
    const Vector3 angles = ToQuaternion(rotation).EulerAngles();
    return {angles.x, angles.y, angles.z, 0};
}

float Vector4::* PartOf(std::string_view name) {
    if (name == "y" || name == "g") return &Vector4::y;
    if (name == "z" || name == "b") return &Vector4::z;
    if (name == "w" || name == "a") return &Vector4::w;
    // Also the answer for an empty name, which is how fields of a single number arrive.
    return &Vector4::x;
}

}

Pose::Pose(const SceneObject& root, std::span<AnimationClip* const> clips) {
    for (const AnimationClip* clip : clips) {
        if (std::ranges::find(_bindings, clip, &Binding::Clip) == _bindings.end()) Bind(root, *clip);
    }
}

void Pose::Bind(const SceneObject& root, const AnimationClip& clip) {
    Binding binding{&clip, {}};
    for (std::size_t i = 0; i < clip.Curves().size(); ++i) {
        const ClipCurve& curve = clip.Curves()[i];
        const Transform* child = curve.Path.empty() ? &root.GetTransform() : root.GetTransform().Find(curve.Path);
        const std::size_t dot = curve.Field.find('.');
        const AnimatedValue value =
            child ? AnimatedValue::Find(child->Owner(), curve.Component, curve.Field.substr(0, dot)) : AnimatedValue();
        if (value) {
            const auto part = dot == std::string::npos ? "" : std::string_view(curve.Field).substr(dot + 1);
            binding.Channels.push_back({SlotOf(value), PartOf(part), i});
        } else {
            Log::Warning("The clip " + clip.Name + " finds no " + curve.Component + "." + curve.Field + " at \"" +
                             curve.Path + "\".",
                         &root);
        }
    }
    // Add walks the channels of a slot as one run and relies on this order. Being stable, the sort
    // lets the later of two curves for the same number win.
    std::ranges::stable_sort(binding.Channels, {}, &Channel::Slot);
    _bindings.push_back(std::move(binding));
}

std::size_t Pose::SlotOf(const AnimatedValue& value) {
    const auto found = std::ranges::find(_slots, value, &Slot::Value);
    if (found != _slots.end()) return static_cast<std::size_t>(found - _slots.begin());
    // The first clip that needs a value fixes its default, so it must not be animated yet.
    const Vector4 present = value.Read();
    _slots.push_back({value, present, value.IsRotation() ? ToAngles(present) : present, present, {}});
    return _slots.size() - 1;
}

void Pose::Begin() {
    for (Slot& slot : _slots) slot.Result = slot.Default;
}

void Pose::Add(const AnimationClip& clip, float seconds, float weight) {
    const auto binding = std::ranges::find(_bindings, &clip, &Binding::Clip);
    if (binding == _bindings.end() || weight <= 0) return;
    const std::vector<Channel>& channels = binding->Channels;
    for (std::size_t i = 0; i < channels.size();) {
        const std::size_t place = channels[i].Slot;
        Slot& slot = _slots[place];
        // Numbers without a curve keep their resting value: a curve for y alone leaves x and z as
        // they were.
        Vector4 value = slot.Unmoved;
        for (; i < channels.size() && channels[i].Slot == place; ++i) {
            value.*channels[i].Part = clip.Curves()[channels[i].Curve].Values.Evaluate(seconds);
        }
        // Angles become a quaternion only after all curves of the slot are in, since a rotation
        // cannot be put together number by number.
        AddTo(slot, slot.Value.IsRotation() ? ToVector(Quaternion::Euler(value.x, value.y, value.z)) : value, weight);
    }
}

void Pose::AddTo(Slot& slot, Vector4 value, float weight) {
    // Both signs of a quaternion are the same rotation; mixed ones would cancel out.
    const bool isOpposite = slot.Value.IsRotation() && Dot(slot.Sum, value) < 0;
    slot.Sum = slot.Sum + value * (isOpposite ? -weight : weight);
    slot.Weight += weight;
}

void Pose::EndLayer() {
    for (Slot& slot : _slots) {
        // No clip of this layer touched the slot, so the result from below stands.
        if (slot.Weight <= 0) continue;
        // What the clips leave open is filled from below. A weight of 0.25 takes 0.75 of the
        // former result, while weights above 1 are divided by their total. Either way the weight
        // is at least about 1 when it divides.
        const float rest = std::max(1 - slot.Weight, 0.0f);
        AddTo(slot, slot.Result, rest);
        slot.Result =
            slot.Value.IsRotation() ? ToVector(ToQuaternion(slot.Sum).Normalized()) : slot.Sum * (1 / slot.Weight);
        slot.Sum = {};
        slot.Weight = 0;
    }
}

void Pose::Write() const {
    for (const Slot& slot : _slots) {
        if (slot.Value) slot.Value.Write(slot.Result);
    }
}

void Pose::WriteDefaults() const {
    for (const Slot& slot : _slots) {
        if (slot.Value) slot.Value.Write(slot.Default);
    }
}

}
