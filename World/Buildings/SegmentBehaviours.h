#pragma once

#include <string>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

// Hides a building for as long as it is enabled.
class SegmentHideBehaviour : public Component {
public:
    static SegmentHideBehaviour& Instantiate(SceneObject& object, Container& container, SegmentGuid guid);

    void OnEnable() override;
    void OnDisable() override { _hidden.Dispose(); }

private:
    Handle<SegmentSceneObjectGetter> _getter;
    SegmentGuid _guid;
    Subscription _hidden;
};

// Outlines a building for as long as it is enabled.
class SegmentOutlineBehaviour : public Component {
public:
    void Set(SegmentOutlineService& service, SegmentGuid guid);

    void OnEnable() override;
    void OnDisable() override;

private:
    Handle<SegmentOutlineService> _outlineService;
    SegmentGuid _segmentGuid;
};

// For developers, who type in the GUID.
class SegmentOutlineTest : public Component {
public:
    std::string Segment;

    void CreateOutline();
    void DestroyOutline();
    static void Describe(ComponentRecord<SegmentOutlineTest>& record);

private:
    SegmentOutlineService* _outlineService = nullptr;
};

}
