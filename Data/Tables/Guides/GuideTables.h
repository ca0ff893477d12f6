#pragma once

#include "Base/Records/PlayCondition.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/Table.h"
#include "Engine/Records/ValueForms.h"

// The guides that triggers show, each by its key. What they point at is named by identifiers of scene objects.
namespace Nimb::Data {

struct DragGuideInfo {
    std::string Key;
    std::string PointFrom, PointTo;
    std::string PointerTemplate;
    // Shown under the finger; may be empty.
    std::string DragPreviewTemplate;
    std::string DragTarget;
    std::optional<PlayCondition> CompleteTrigger, AbortTrigger;

    static void Describe(Record<DragGuideInfo>& record);
};

class DragGuideTable : public UniqueKeyTable<DragGuideTable, DragGuideInfo> {
public:
    using UniqueKeyTable::UniqueKeyTable;
};

struct MessageGuideInfo {
    std::string Key;
    TextKey MessageTextKey;
    std::string MessagePlacement;
    // Whether the player can go on playing behind the message.
    bool AllowTouch = false;
    Milliseconds DelayMilliseconds;

    static void Describe(Record<MessageGuideInfo>& record);
};

class MessageGuideTable : public UniqueKeyTable<MessageGuideTable, MessageGuideInfo> {
public:
    using UniqueKeyTable::UniqueKeyTable;
};

enum class TouchGuideTargetType {
    SceneObjectId,
    SceneObjectIdIfExist,
    SceneObjectResolver,
    CanvasPinSceneObject,
    CanvasPinResolver,
    MyTownBuildingKey,
    ResourceProp,
};

struct TouchGuideTargetInfo {
    TouchGuideTargetType Type = TouchGuideTargetType::SceneObjectId;
    std::string Id;

    static void Describe(Record<TouchGuideTargetInfo>& record);
};

struct TouchGuideInfo {
    std::string Key;
    TouchGuideTargetInfo Target;
    std::string Template, BackgroundTemplate;
    Vector3Int TargetOffset;
    Vector2Int GuideSize;
    TextKey MessageTextKey;
    std::string MessagePlacement;
    Milliseconds DelayMilliseconds;
    // Whether a touch on the guide does what a touch on the target does.
    bool UseTargetActionInvoke = true;

    static void Describe(Record<TouchGuideInfo>& record);
};

class TouchGuideTable : public UniqueKeyTable<TouchGuideTable, TouchGuideInfo> {
public:
    using UniqueKeyTable::UniqueKeyTable;
};

}
