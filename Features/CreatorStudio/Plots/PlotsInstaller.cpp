/*
 * Registers a scene part that binds a single EmptyAttractionCatalogPanelOpener to its interface,
 * so that others can open the panel through that.
 */
#include "Engine/Injection/Container.h"
#include "Features/CreatorStudio/Plots/UIEmptyAttractionCatalogPanelPresenter.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindPlots(Container& container) { container.BindInterfacesSingle<EmptyAttractionCatalogPanelOpener>(); }

const Framework::RegisterMainScenePart registeredPlots("CreatorStudio.Plots", &BindPlots);

}

}
