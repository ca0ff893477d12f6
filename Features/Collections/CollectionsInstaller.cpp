/*
 * Binds the services behind the collections to the container of the main scene. A constant at the
 * end registers BindCollections under a name, and that function runs the bindings for details and
 * then those for books.
 */
#include "Engine/Injection/Container.h"
#include "Features/Collections/Blocks/BlockPopupOpeners.h"
#include "Features/Collections/Books/CollectingBookDetailPopupOpener.h"
#include "Features/Collections/Books/CollectingBookRewardReceiver.h"
#include "Features/Collections/Books/NewBlockAcquireDaemon.h"
#include "Features/Collections/Books/UICollectingBookDetailPopup.h"
#include "Features/Collections/Packages/PackagePopupOpeners.h"
#include "Features/Collections/Panel/CollectionDots.h"
#include "Features/Collections/Panel/CollectionWays.h"
#include "Features/Collections/Pipos/PipoCollectionBookPanelServant.h"
#include "Features/Collections/Pipos/PipoCollectionBookService.h"
#include "Features/Collections/Pipos/UIPipoCollectionBookDetailPopupPresenter.h"
#include "Features/Collections/Rewards/BlockRewardPopups.h"
#include "Features/Collections/Rewards/CollectionGainFlow.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindDetails(Container& container) {
    // Bound under its own class as well, because UIBlockCollectionList injects the class and not
    // an interface. The openers below are bound by interface alone.
    container.BindInterfacesAndSelfSingle<BlockDetailPopupOpener>();
    container.BindInterfacesSingle<BlockListPopupOpener>();
    container.BindInterfacesSingle<CostumeDetailPopupOpener>();
    container.BindInterfacesSingle<PackageRewardListPopupOpener>();
    container.BindInterfacesSingle<BlockRewardPopups>();
}

void BindBooks(Container& container) {
    // UICollectingBookPanel asks for this one by its class, so the binding must be to the class
    // itself.
    container.BindSingle<CollectingBookDetailPopupOpener>();
    container.BindSingle<CollectingBookRewardReceiver>();
    // Eager, so that it doesn't have to wait for somebody to ask for it.
    container.BindInterfacesSingle<NewBlockAcquireDaemon>().Eager();
    container.BindInterfacesAndSelfSingle<PipoCollectionBookService>();
    container.BindSingle<PipoCollectionBookPanelServant>();
    container.BindSingle<CollectionGainFlow>();
    container.BindSingle<CollectionDots>();
    container.BindInterfacesSingle<CollectionWays>();
}

void BindCollections(Container& container) {
    BindDetails(container);
    BindBooks(container);
}

// Made during static initialization, when only the name and the function are handed over. Nothing
// is bound until BindCollections is called with a container.
const Framework::RegisterMainScenePart registeredCollections("Collections", &BindCollections);

}

}
