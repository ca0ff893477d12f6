/*
 * Keeps the character inside the play map in two ways. ClampMotion shortens a planned motion
 * before it is made, so that he slides along walls, and OnLateUpdate puts him back if he has
 * strayed past the edge all the same. Without a packed play map the second does nothing.
 */
#include "Features/PipoControl/Character/PipoCharacterBoundaryChecker.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Physics/Physics.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PipoCharacterBoundaryChecker> registeredPipoCharacterBoundaryChecker;

// So far he may stray before he is put back.
constexpr float offset = 1;
// Each correction may push him towards another wall, as in a corner, so the cast is repeated, but
// no more often than this.
constexpr int mostCorrections = 4;

// Back onto the edge.
float ClampPosition(float value, float center, float distance) {
    // distance already includes offset, so he lands on the true edge. On a map 20 wide distance is
    // 11: at 10.5 from the centre he is left alone, at 11.5 he is put back to 10.
    if (value < center - distance) return center - distance + offset;
    return value > center + distance ? center + distance - offset : value;
}

}

void PipoCharacterBoundaryChecker::OnStart() {
    if (!_inputs->PlayMapPacked) return;
    const auto& [version, min, max, scenes, variables, scores, events, settings] = *_inputs->PlayMapPacked;
    // The map's chunks are relative to the village, whose cell is added below to get the centre in
    // the world.
    const CChunkRect map = CChunkRect::MinMax(CChunk2(min), CChunk2(max));
    const FCell2 cell = _coordTranslator->ToFloating(_inputs->VillageRecord->CellCoord());
    _center = (cell + map.Center()).ToUnit3F();
    _distance = Vector3::One * offset + map.Size.ToUnit3F() / 2;
}

void PipoCharacterBoundaryChecker::OnLateUpdate() {
    if (!_inputs->PlayMapPacked) return;
    const Vector3 position = GetTransform().Position();
    const Vector3 clamped{ClampPosition(position.x, _center.x, _distance.x), position.y,
                          ClampPosition(position.z, _center.z, _distance.z)};
    // ClampPosition returns values within bounds unchanged, so the exact comparison holds.
    if (clamped == position) return;
    GetTransform().SetPosition(clamped);
    if (auto* pipo = _pipoCharacterProvider->GetCharacterController()) pipo->BlockForceExit();
}

Vector3 PipoCharacterBoundaryChecker::ClampMotion(Vector3 motion) const {
    const Vector3 position = ProjectOnPlane(GetTransform().Position(), Vector3::Up);
    for (int i = 0; i < mostCorrections; ++i) {
        const Vector3 flat{motion.x, 0, motion.z};
        const float length = flat.Length(), reach = length + _collisionRadius + _margin;
        const Vector3 direction = flat.Normalized();
        // The cast starts one radius behind him, so that a wall he already touches is still met.
        // That radius is taken off again below.
        const Ray ahead{position - direction * _collisionRadius, direction};
        const auto hit = Physics::SphereCast(ahead, _collisionRadius, reach, {.Layers = _layerMask});
        if (!hit) break;
        // Zero or less, as the hit lies within reach. With radius 0.75, margin 0.1, a motion of 1
        // and a hit at 1.25 it is -0.6, and head-on the motion shrinks to 0.4.
        const float tooFar = hit->Distance - _collisionRadius - _margin - length;
        // Only the part against the wall is taken away, and what runs along it remains.
        const Vector3 along = flat + hit->Normal * (Dot(direction, hit->Normal) * tooFar);
        motion = {along.x, motion.y, along.z};
    }
    return motion;
}

void PipoCharacterBoundaryChecker::Describe(ComponentRecord<PipoCharacterBoundaryChecker>& record) {
    using Self = PipoCharacterBoundaryChecker;
    record.Fields<&Self::_layerMask, &Self::_collisionRadius, &Self::_margin>();
    record.Injects<&Self::_inputs, &Self::_coordTranslator, &Self::_pipoCharacterProvider>();
}

}
