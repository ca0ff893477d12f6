/*
 * Registers all that the Pipo gates need as one part of the main scene. BindPipoGates tells the
 * container how to provide the prices, chances, draw flow, panel opener and guides, and AddRedDot
 * then works on the scene's finished container.
 */
#include "Data/Tables/Gacha/PipoGachaChances.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Features/Gacha/Pipos/Arrivals/PerkPipoGachaResultFlow.h"
#include "Features/Gacha/Pipos/Chances/PerkPipoGradeIconCatalog.h"
#include "Features/Gacha/Pipos/Draws/PipoGachaPriceModelFactory.h"
#include "Features/Gacha/Pipos/Draws/PipoGates.h"
#include "Features/Gacha/Pipos/Entrances/PerkPipoGachaRedDotFlag.h"
#include "Features/Gacha/Pipos/Entrances/PipoGateGuides.h"
#include "Features/Gacha/Pipos/Entrances/PipoGateWays.h"
#include "Features/Gacha/Pipos/Gates/PerkPipoGachaPanelOpener.h"
#include "Framework/Assets/BindCatalog.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindPipoGates(Container& container) {
    Framework::BindCatalog<PerkPipoGradeIconCatalog>(container);
    // Gives out the catalog itself under its interface, so both types lead to the same object.
    container.BindResolveSingle<IPerkPipoGradeIcons, PerkPipoGradeIconCatalog>(
        [](PerkPipoGradeIconCatalog& icons) -> IPerkPipoGradeIcons& { return icons; });
    container.BindSingle<PipoGachaChances>();
    container.BindSingle<PipoGates>();
    container.BindSingle<PipoGachaPriceModelFactory>();
    container.BindSingle<PerkPipoGachaResultFlow::Pipos>();
    container.BindSingle<PerkPipoGachaResultFlow::Screen>();
    container.BindInterfacesAndSelfSingle<PerkPipoGachaResultFlow>();
    container.BindSingle<PerkPipoGachaPanelOpener>();
    container.BindInterfacesAndSelfSingle<PerkPipoGachaRedDotFlag>();
    // These three are bound by their interfaces alone and cannot be asked for by their own type,
    // unlike the flag above.
    container.BindInterfacesSingle<AcquisitionGuideActionProvider_StaticPipoGate>();
    container.BindInterfacesSingle<AcquisitionGuideActionProvider_DynamicPipoGate>();
    container.BindInterfacesSingle<PipoGateWays>();
}

// It hears from the start when the player looks at the gates.
void AddRedDot(Scene& scene) { scene.GetContainer().Resolve<PerkPipoGachaRedDotFlag>(); }

// The constructor of this static object does the registering, so nothing else has to call the two
// functions by name.
const Framework::RegisterMainScenePart registeredPipoGates("PipoGates", &BindPipoGates, &AddRedDot);

}

}
