/*
 * Blends the states that camera clips ask for with the state the camera had at the start, and
 * writes the result to the camera. Each frame the mixer collects one weighted state per active
 * clip, adds the original state with the weight left over, and hands the blend to the bound arm.
 * The JSON form at the end reads and writes the changes that clips carry, and it marks which
 * fields were named.
 */
#include "World/Cutscenes/Tracks/CameraArmTrack.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {

// Names the fields of a state as content does.
template <class Visit>
void VisitCameraFields(Visit visit) {
    // Read and Write both go through this list, so a new field is added once, here. A field of a
    // new type also needs its own ReadField and WriteField. The order is that of the written keys.
    visit("RootPosition", CameraStateFlag::RootPosition, &CameraState::RootPosition);
    visit("RootSpin", CameraStateFlag::RootSpin, &CameraState::RootSpin);
    visit("ElbowHeight", CameraStateFlag::ElbowHeight, &CameraState::ElbowHeight);
    visit("ElbowTilt", CameraStateFlag::ElbowTilt, &CameraState::ElbowTilt);
    visit("CameraDistance", CameraStateFlag::CameraDistance, &CameraState::CameraDistance);
    visit("CameraOffset", CameraStateFlag::CameraOffset, &CameraState::CameraOffset);
    visit("FieldOfView", CameraStateFlag::FieldOfView, &CameraState::FieldOfView);
}

void ReadField(JsonReader& reader, float& value) { value = static_cast<float>(reader.ReadNumber()); }
void ReadField(JsonReader& reader, Vector2& value) { JsonForm<Vector2>::Read(reader, value); }
void ReadField(JsonReader& reader, XZ& value) {
    Vector2 place;
    ReadField(reader, place);
    value = XZ(place);
}

void WriteField(JsonWriter& writer, float value) { writer.WriteNumber(value); }
void WriteField(JsonWriter& writer, Vector2 value) { JsonForm<Vector2>::Write(writer, value); }
void WriteField(JsonWriter& writer, const XZ& value) { WriteField(writer, value.ToUnit2()); }

}

// The pointer shares no ownership, so the camera must outlive its use here. Without a camera
// Commit does nothing.
void CameraArmControlBehaviour::Construct(Optional<VirtualCamera> camera) {
    // It belongs to whoever made the cutscene.
    if (camera) SetCamera({std::shared_ptr<void>(), camera.target});
}
// Must not be given null. The state is recorded at this moment as the base of every later blend,
// so call it before a cutscene has moved the camera.
void CameraArmControlBehaviour::SetCamera(std::shared_ptr<VirtualCamera> camera) {
    _camera = std::move(camera);
    OriginalCameraState = _camera->State;
}
void CameraArmControlBehaviour::Commit(const CameraState& cameraState) const {
    if (_camera) _camera->State = cameraState;
}
void CameraArmControlBehaviour::Describe(ComponentRecord<CameraArmControlBehaviour>& record) {
    using Self = CameraArmControlBehaviour;
    record.Fields<&Self::DirtyFlag>();
    record.Construct(&Self::Construct);
}

void CameraArmControlMixerPlayable::ProcessFrame(Playable& playable, const FrameInfo&, Object* bound) {
    const auto* arm = BoundAs<CameraArmControlBehaviour>(bound);
    if (!arm) return;
    const CameraState& base = arm->OriginalCameraState;
    const float rest =
        ForEachActiveClip<CameraArmControlPlayable>(playable, [&](const auto& clip, float weight, float) {
            // The arm's flags, not those of the clip, choose which fields of the clip replace the
            // base.
            _weightBuffer.push_back({CameraChange(clip.CameraChange.State, arm->DirtyFlag).Mutate(base), weight});
        });
    // With one clip at weight 0.25 the base counts for 0.75. With no clip it counts for 1, which
    // brings the camera back.
    _weightBuffer.push_back({base, rest});
    arm->Commit(CameraStateUtils::Blend(_weightBuffer));
    // The buffer is kept between frames to reuse its memory. Left filled, it would blend old
    // states into the next frame.
    _weightBuffer.clear();
}

void CameraArmControlPlayable::Describe(Record<CameraArmControlPlayable>& record) {
    record.Field("cameraChange", &CameraArmControlPlayable::CameraChange);
}
void CameraArmControlClip::Describe(Record<CameraArmControlClip>& record) {
    record.Extends<PlayableAsset>();
    record.Field("template", &CameraArmControlClip::Template);
}

namespace {
const RegisterComponent<CameraArmControlBehaviour> registeredCameraArmControlBehaviour;
const RegisterKind<PlayableAsset, CameraArmControlClip> registeredCameraArmControlClip;
const RegisterKind<Track, CameraArmControlTrack> registeredCameraArmControlTrack;
}

}

namespace Nimb::Engine {

void JsonForm<Game::CameraChange>::Read(JsonReader& reader, Game::CameraChange& value) {
    reader.ReadObject([&](std::string_view key, JsonReader& member) {
        bool isKnown = false;
        Game::VisitCameraFields([&](std::string_view name, Game::CameraStateFlag flag, auto field) {
            if (name != key) return;
            Game::ReadField(member, value.State.*field);
            // Flags are added to those already set in the value.
            value.DirtyFlag = Base::operator|(value.DirtyFlag, flag);
            isKnown = true;
        });
        // The value of an unknown key must still be consumed, or the reader would stand in the
        // wrong place for the next key.
        if (!isKnown) member.Skip();
    });
}

void JsonForm<Game::CameraChange>::Write(JsonWriter& writer, const Game::CameraChange& value) {
    writer.WriteObject([&] {
        Game::VisitCameraFields([&](std::string_view name, Game::CameraStateFlag flag, auto field) {
            // Goes by the flag and not by the value, so a field set to 0 is written too.
            if (!Game::CameraStateFlagUtils::Contains(value.DirtyFlag, flag)) return;
            writer.WriteKey(name);
            Game::WriteField(writer, value.State.*field);
        });
    });
}

}
