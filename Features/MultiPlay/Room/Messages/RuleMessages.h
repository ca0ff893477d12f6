#pragma once

#include <string>
#include <vector>

#include "Engine/Core/Guid.h"
#include "Features/PipoControl/Things/PlayRoom.h"
#include "Features/VillageLife/Blocks/TrainBlockActionBehaviour.h"

// What the rules of a map do to players. All get each message, and those act on it whose ids are among its targets.
namespace Nimb::Game {

struct MypoUpdateTransformMessage : BaseNetworkMessage {
    std::vector<std::string> Targets;
    MemoryTransform Transform;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Targets, Transform);
    }
};

struct MypoUpdateTeamInfoMessage : BaseNetworkMessage {
    std::vector<std::string> Targets;
    Team TeamInfo = Team::Team1;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Targets, TeamInfo);
    }
};

struct MypoUpdatePropSkinMessage : BaseNetworkMessage {
    std::vector<std::string> Targets;
    // 0 is the player himself, -1 one who only watches.
    int PropAppearanceKey = 0;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Targets, PropAppearanceKey);
    }
};

// Shows or hides what lies over the world.
struct MypoUpdateVisibleUIMessage : BaseNetworkMessage {
    std::vector<std::string> Targets;
    bool Value = false;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Targets, Value);
    }
};

struct FlashDisplayMessage : BaseNetworkMessage {
    std::vector<std::string> Targets;
    FlashDisplayType Type = FlashDisplayType::Win;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Targets, Type);
    }
};

// A gauge of a global variable, filled at the largest number. The variable -1 takes it away.
struct SetGlobalScoreUIMessage : BaseNetworkMessage {
    std::vector<std::string> Targets;
    int GlobalScoreKey = 0;
    int MaxNumber = 0;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Targets, GlobalScoreKey, MaxNumber);
    }
};

// All players see it, around the targets.
struct SpawnPipoVfxMessage : BaseNetworkMessage {
    std::vector<std::string> Targets;
    PipoVfxType Type = PipoVfxType::Base;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Targets, Type);
    }
};

struct UpdateMypoScaleMessage : BaseNetworkMessage {
    std::vector<std::string> Targets;
    int ScalePercent = 100;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Targets, ScalePercent);
    }
};

struct OpenLeaderboardMessage : BaseNetworkMessage {
    std::vector<std::string> Targets;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Targets);
    }
};

struct CloseLeaderboardMessage : BaseNetworkMessage {
    std::vector<std::string> Targets;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Targets);
    }
};

// The player's character uses a block, as if he had wished to.
struct TryInteractionFromServerMessage : BaseNetworkMessage {
    std::string Target;
    std::string TemplateId;
    int SystemCallCount = 0;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Target, TemplateId, SystemCallCount);
    }
};

// Points the way to a thing. Scene and instance -1 take the guide away.
struct SetTrackingGuideMessage : BaseNetworkMessage {
    std::vector<std::string> Targets;
    int SceneIndex = 0;
    int InstanceId = 0;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Targets, SceneIndex, InstanceId);
    }
};

// True holds the player where he is.
struct SetLockControlMessage : BaseNetworkMessage {
    std::vector<std::string> Targets;
    bool Value = false;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Targets, Value);
    }
};

// A dialogue of its own for one player, who answers with its id.
struct InkDialogueMessage : BaseNetworkMessage {
    Guid StoryId;
    std::string Target;
    // The script, and the texts that it names.
    std::string Value;
    std::vector<std::string> Texts;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(StoryId, Target, Value, Texts);
    }
};

}
