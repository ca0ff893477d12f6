/*
 * Declares the track that lets clips move a virtual camera. A clip carries a CameraChange into the
 * playing timeline, the mixer blends the changes of all active clips, and the bound behaviour
 * commits the result to its camera. The behaviour also holds the base state and the flags that
 * limit what may move.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "World/Camera/Arm/CameraChange.h"
#include "World/Camera/Mixing/VirtualCamera.h"
#include "World/Cutscenes/Tracks/ControlTrack.h"

namespace Nimb::Game {

// Lets a cutscene move a virtual camera.
class CameraArmControlBehaviour : public Component {
public:
    // What the cutscene moves, and from where.
    CameraStateFlag DirtyFlag = CameraStateFlag::All;
    // Overwritten by SetCamera. It stays fixed while the camera moves, so blends do not build on
    // their own results.
    CameraState OriginalCameraState;

    void SetCamera(std::shared_ptr<VirtualCamera> camera);
    void Commit(const CameraState& cameraState) const;

    void Construct(Optional<VirtualCamera> camera);
    static void Describe(ComponentRecord<CameraArmControlBehaviour>& record);

private:
    // May be null, and may point to a camera without owning it.
    std::shared_ptr<VirtualCamera> _camera;
};

struct CameraArmControlPlayable : PlayableBehaviour {
    Game::CameraChange CameraChange;
    static void Describe(Record<CameraArmControlPlayable>& record);
};

class CameraArmControlClip : public ControlClip<CameraArmControlPlayable> {
public:
    static void Describe(Record<CameraArmControlClip>& record);
};

class CameraArmControlMixerPlayable : public PlayableBehaviour {
public:
    void ProcessFrame(Playable& playable, const FrameInfo& frame, Object* bound) override;

private:
    // Empty between frames.
    std::vector<WeightedCameraState> _weightBuffer;
};

class CameraArmControlTrack : public ControlTrack<CameraArmControlMixerPlayable> {
public:
    using ControlTrack::ControlTrack;
    static void Describe(Record<CameraArmControlTrack>& record) { record.Extends<Track>(); }
};

}

namespace Nimb::Engine {

// {"FieldOfView": 20, "RootPosition": [3, 4]}
template <>
struct JsonForm<Game::CameraChange> {
    static void Read(JsonReader& reader, Game::CameraChange& value);
    static void Write(JsonWriter& writer, const Game::CameraChange& value);
};

}
