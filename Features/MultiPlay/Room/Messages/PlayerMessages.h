#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Engine/Core/Guid.h"
#include "Engine/Core/Vector.h"
#include "Features/PipoControl/Things/PlayRoom.h"
#include "Features/VillageLife/Blocks/TrainBlockActionBehaviour.h"

// What players tell the room and each other. A scene's index and an instance's number together name a thing of the map.
namespace Nimb::Game {

// The admin chose an event of the map from his menu.
struct HostMenuMessage : BaseNetworkMessage {
    int EventId = 0;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(EventId);
    }
};

// Punched or threw, whether it hit or not.
struct PipoTryActionMessage : BaseNetworkMessage {
    template <class Wire>
    void Exchange(Wire&) {}
};

// Hit another player.
struct PipoActionMessage : BaseNetworkMessage {
    std::string TargetMid;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(TargetMid);
    }
};

// Hit a thing.
struct PipoStockActionMessage : BaseNetworkMessage {
    int SceneIndex = 0;
    int InstanceId = 0;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(SceneIndex, InstanceId);
    }
};

enum class TriggerEvent { Enter, Exit };

// Touched a thing, or left it.
struct PipoTriggerEventMessage : BaseNetworkMessage {
    TriggerEvent Event = TriggerEvent::Enter;
    int SceneIndex = 0;
    int InstanceId = 0;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Event, SceneIndex, InstanceId);
    }
};

struct MultiPlayProjectileState {
    // By the room's clock.
    float FireTimestamp = 0;
    Vector3 FirePosition;
    Vector3 FireDirection;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(FireTimestamp, FirePosition, FireDirection);
    }
};

struct PipoFireProjectileMessage : BaseNetworkMessage {
    MultiPlayProjectileState ProjectileState;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(ProjectileState);
    }
};

struct ProjectileHitMessage : BaseNetworkMessage {
    Vector3 ExplosionPoint;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(ExplosionPoint);
    }
};

// What the player chose in a dialogue.
struct InkDialogueResponseMessage : BaseNetworkMessage {
    Guid StoryId;
    std::vector<std::int32_t> Choices;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(StoryId, Choices);
    }
};

// Where a train stands, and between which rails.
struct TrainNetworkData {
    std::string TemplateBlockId;
    Game::NodeData NodeData;
    MemoryTransform CurTransform;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(TemplateBlockId, NodeData, CurTransform);
    }
};

// The room has no rails. What the trains do is up to its admin.
struct TrainSyncMessage : BaseNetworkMessage {
    std::vector<Game::TrainNetworkData> TrainNetworkData;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(TrainNetworkData);
    }
};

}
