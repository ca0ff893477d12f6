#pragma once

#include <optional>
#include <string>
#include <variant>

#include "Base/Records/CompositeKeys.h"
#include "Base/Records/PipoAppearance.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/Object.h"
#include "Game/Openers/Fwd.h"

// Who speaks in stories.
namespace Nimb::Game {

enum class CharacterOrigin { System, Me, Someone, Pipo, Npc, VillageOwnerMypo };

// The same number and the same text are different characters.
struct CharacterKey {
    CharacterOrigin Origin = CharacterOrigin::System;
    std::variant<int, std::string, Guid> Identity;

    static CharacterKey Of(const NpcKey& npc);
    static CharacterKey Of(VillageInteractionObjectKey object);
    static CharacterKey Of(const PerkPipoGuid& pipo);
    // Such as Npc:Baker.
    std::string ToString() const;
    bool operator==(const CharacterKey&) const = default;
};

// What stands on the stage: a body of its own, or a Pipo of this appearance.
using CharacterPortraitDef = std::variant<std::string, PipoAppearance>;

struct Character {
    CharacterKey Key;
    std::string Name;
    // Nothing for those who are only heard.
    std::optional<CharacterPortraitDef> PortraitDef;
    // The sound event of the voice; may be empty.
    std::string VoiceKey;
    // In the world, for those who stand there. Set by whoever owns the body.
    Handle<Transform> Body;

    bool IsMe() const { return Key.Origin == CharacterOrigin::Me; }
};

}
