/*
 * The player's own village is started first, because the looks for the visit are made from the
 * costume in his records, which the game's container holds by then.
 */
#include "Engine/Objects/Scene.h"
#include "Features/VillageLife/NpcVillage/NPCVillageTransitionService.h"
#include "Model/Records/RecordCollection.h"
#include "Samples/OwnVillage.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

// A village where only non-player characters live.
namespace Nimb::Samples {

namespace {

void EnterNpcVillage(Container& game) {
    const auto& costume = game.Resolve<Model::RecordCollection>().MypoRecord.PipoCostumeAppearance;
    // Someone without a costume is passed on as a null pointer.
    const auto looks =
        game.Resolve<Game::PipoAppearanceServiceCollection>().ToPipoAppearance(costume ? &*costume : nullptr);
    game.Resolve<Game::INPCVillageTransitionService>().EnterAsync("FirstVillage", looks);
}

const RegisterScene registeredNpcVillage("game-npc-village", [](Scene&) { BeginInOwnVillage(&EnterNpcVillage); });

}

}
