/*
 * Makes character keys from typed ids, and writes a key as origin and identity.
 */
#include "Game/Openers/Character.h"

#include <fmt/format.h>

#include "Base/Types/EnumHelper.h"

namespace Nimb::Game {

CharacterKey CharacterKey::Of(const NpcKey& npc) { return {CharacterOrigin::Npc, npc.ToString()}; }
CharacterKey CharacterKey::Of(VillageInteractionObjectKey object) { return {CharacterOrigin::Npc, object.GetValue()}; }
CharacterKey CharacterKey::Of(const PerkPipoGuid& pipo) { return {CharacterOrigin::Pipo, pipo.ToString()}; }

std::string CharacterKey::ToString() const {
    // Needs an overload for each type that Identity can hold, or std::visit does not compile.
    struct Text {
        std::string operator()(int number) const { return std::to_string(number); }
        std::string operator()(const std::string& text) const { return text; }
        std::string operator()(const Guid& guid) const { return guid.ToString(); }
    };
    // The type is lost here: number 7 and text "7" read alike, though their keys differ.
    return fmt::format("{}:{}", EnumHelper::ToStringCached(Origin), std::visit(Text(), Identity));
}

}
