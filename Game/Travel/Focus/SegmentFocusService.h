/*
 * Turns a building and a set of flags into a link that starts and ends the focus on it. A caller
 * asks the service for a link, calls Link, and keeps the object for as long as the focus should
 * last, since it holds the subscription that undoes it. The overloads differ in where the offset,
 * centre and distance come from: worked out, given, or read off something of the interface.
 */
#pragma once

#include "Base/Types/Flags.h"
#include "Game/Travel/Focus/SegmentFocusCameraFactory.h"
#include "Game/Travel/Focus/SegmentFocusEnvironmentService.h"

namespace Nimb::Game {

// Single bits, so that both together make 3 and each can be tested apart.
enum class SegmentFocusFlag { Camera = 1, Environment = 2 };

}

namespace Nimb::Base {

// The Game namespace is closed and reopened around this, as a specialization has to be declared in
// a namespace that encloses its template.
template <>
inline constexpr bool IsFlags<Game::SegmentFocusFlag> = true;

}

namespace Nimb::Game {

// Shows a building close up, or lets it stand out, or both, from Link until Unlink or its end.
class SegmentFocusLink {
public:
    // An empty link: Link finds neither a camera nor an environment to start.
    SegmentFocusLink() = default;
    // Without a camera the view stays where it is; without an environment nothing fades.
    SegmentFocusLink(FocusCameraLink camera, SegmentFocusEnvironmentService* environment, SegmentGuid segment)
        : _camera(std::move(camera)), _environment(environment), _segmentGuid(segment) {}

    // Tells whether the link is for a building, not whether it is linked at the moment.
    bool IsValid() const { return _segmentGuid != SegmentGuid(); }
    ICameraHandler* CameraHandler() const { return _camera.Ownership.CameraHandler.Get(); }

    void Link();
    // Harmless when it is not linked.
    void Unlink() { _focus.Dispose(); }

private:
    FocusCameraLink _camera;
    Handle<SegmentFocusEnvironmentService> _environment;
    SegmentGuid _segmentGuid;
    // Holds the way back while linked; disposing of it gives up the camera and ends the fading.
    Subscription _focus;
};

// The links come unlinked. The offsets move the building from the middle of the screen, in parts of its size.
struct ISegmentFocusService {
    // Counted from a middle of 0.5, this puts the building at 0.3 of the screen's height.
    static constexpr Vector2 UsualOffset{0, -0.2f};

    virtual ~ISegmentFocusService() = default;
    virtual SegmentFocusLink FocusSegment(const SegmentRecord& segment, SegmentFocusFlag flag) = 0;
    virtual SegmentFocusLink FocusSegment(const SegmentRecord& segment, Vector2 offset, SegmentFocusFlag flag,
                                          float duration = SegmentFocusCameraFactory::DefaultBlendDuration) = 0;
    // Behind something of the interface.
    virtual SegmentFocusLink FocusSegment(const SegmentRecord& segment, const Transform& target,
                                          SegmentFocusFlag flag) = 0;
    // Takes the centre in floating coordinates, and a distance that the camera's constraints may
    // still change.
    virtual SegmentFocusLink FocusSegment(SegmentGuid segment, const XZ& center, float distance,
                                          const Transform& target, SegmentFocusFlag flag,
                                          float duration = SegmentFocusCameraFactory::DefaultBlendDuration) = 0;
    virtual Vector2 CalcViewportOffset(const Transform& target) const = 0;
};

class SegmentFocusService : public Object, public ISegmentFocusService {
public:
    using Interfaces = Types<ISegmentFocusService>;
    SegmentFocusService(const SegmentFocusCameraFactory& cameras, SegmentFocusEnvironmentService& environment,
                        Named<Camera, "UICamera"> interfaceCamera)
        : _cameras(cameras), _environment(environment), _interfaceCamera(interfaceCamera) {}

    SegmentFocusLink FocusSegment(const SegmentRecord& segment, SegmentFocusFlag flag) override;
    SegmentFocusLink FocusSegment(const SegmentRecord& segment, Vector2 offset, SegmentFocusFlag flag,
                                  float duration) override;
    SegmentFocusLink FocusSegment(const SegmentRecord& segment, const Transform& target,
                                  SegmentFocusFlag flag) override;
    SegmentFocusLink FocusSegment(SegmentGuid segment, const XZ& center, float distance, const Transform& target,
                                  SegmentFocusFlag flag, float duration) override;
    Vector2 CalcViewportOffset(const Transform& target) const override;

private:
    // Null without the Environment flag, which the link takes as nothing to fade.
    SegmentFocusEnvironmentService* EnvironmentFor(SegmentFocusFlag flag) const;

    const SegmentFocusCameraFactory& _cameras;
    SegmentFocusEnvironmentService& _environment;
    const Camera& _interfaceCamera;
};

}
