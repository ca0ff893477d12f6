#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Travel/Focus/SegmentFocusCameraFactory.h"

namespace Nimb::Game {

// Shows a building close up while it is enabled.
class SegmentFocusBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<SegmentFocusBehaviour>& record);

private:
    Vector2 _viewportOffset;
    SegmentFocusCameraFactory* _cameras = nullptr;
    Optional<SegmentFocusEnvironmentService> _environment;
    SegmentRecord* _segment = nullptr;
    FocusCameraLink _link;
};

// Lets a building stand out while it is enabled.
class SegmentFocusEnvironmentBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<SegmentFocusEnvironmentBehaviour>& record);

private:
    SegmentFocusEnvironmentService* _environment = nullptr;
    SegmentGuid* _segment = nullptr;
};

}
