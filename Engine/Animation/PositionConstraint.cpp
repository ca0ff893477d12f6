/*
 * Holds an object at the weighted mean of up to four transforms. While it is enabled, a
 * RunningList calls Follow in the BeforeDrawing step, which reads the sources afresh in each
 * frame.
 */
#include "Engine/Animation/PositionConstraint.h"

#include <array>

#include "Engine/Animation/RunningList.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<PositionConstraint> registeredPositionConstraint;

constexpr std::array parts = {&Vector4::x, &Vector4::y, &Vector4::z, &Vector4::w};

}

void PositionConstraint::Describe(ComponentRecord<PositionConstraint>& record) {
    using Self = PositionConstraint;
    // The names are spelled out because clips address the weights by them, as in "weights.x".
    record.Field("sources", &Self::Sources);
    record.Field("weights", &Self::Weights);
    record.Field("translationAtRest", &Self::TranslationAtRest);
}

RunningList<PositionConstraint>& PositionConstraint::Running() {
    static RunningList<PositionConstraint> list(FrameLoop::Step::BeforeDrawing, &PositionConstraint::Follow);
    return list;
}

void PositionConstraint::OnEnable() { Running().Add(*this); }
void PositionConstraint::OnDisable() { Running().Remove(*this); }

void PositionConstraint::SetSource(int index, Transform& source, float weight) {
    // A negative index turns into a huge one here, so one comparison catches both ends.
    const auto place = static_cast<std::size_t>(index);
    if (place >= parts.size()) throw ArgumentOutOfRangeException("A position constraint has four sources.");
    if (Sources.size() <= place) Sources.resize(place + 1);
    Sources[place] = source;
    Weights.*parts[place] = weight;
}

void PositionConstraint::Follow() {
    Vector3 sum;
    float total = 0;
    for (std::size_t i = 0; i < std::min(Sources.size(), parts.size()); ++i) {
        // A source that is empty counts for nothing, whatever its weight.
        const float weight = Sources[i] ? Weights.*parts[i] : 0;
        if (weight <= 0) continue;
        sum += Sources[i]->Position() * weight;
        total += weight;
    }
    // The weights need not add up to 1: sources at 0 and 4 with the weights 1 and 3 give 12 / 4 =
    // 3. The mean is a world position, the place at rest a local one.
    total > 0 ? GetTransform().SetPosition(sum / total) : GetTransform().SetLocalPosition(TranslationAtRest);
}

}
