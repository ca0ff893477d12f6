/*
 * Declares the panel that stands before the two books, with an amount, a bar and two dots for
 * each. The public methods start a departure, and the private coroutines carry it out. Progress
 * and dots are read anew in OnEnable and are not kept as state. The tab type is that of the book
 * panel, so a choice made here can be handed on without translation.
 */
#pragma once

#include "Base/Types/FeatureType.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Collections/Panel/CollectionDots.h"
#include "Features/Collections/Panel/UICollectionBookPanelPresenter.h"

namespace Nimb::Framework {
class BackKeyHandler;
class PanelOpener;
class UIElementAmount;
struct IPanelExit;
}

namespace Nimb::Game {

class InterruptionLock;
class UIBridgeDirection;

// Offers the two books, with how far the player has come in each.
class UICollectingBookBridgePanelPresenter : public Component {
public:
    void OpenCollectingBookPanel();
    void OpenPipoCollection();
    void ExitPanel();

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<UICollectingBookBridgePanelPresenter>& record);

private:
    using Tab = UICollectionBookPanelPresenter::Tab;

    void ShowProgress();
    void ShowDots();
    // Shared by both books. It needs no state of the panel, only the two widgets and the figures.
    static void ShowProgress(Framework::UIElementAmount& count, SlicedFilledImage& bar, int complete, int all);
    // The feature decides whether the book may open, the tab what is shown there. Callers must
    // pass a pair that belongs together.
    void Open(FeatureType feature, Tab tab);
    Task<> OpenAsync(Tab tab);
    Task<> ExitAsync();

    Handle<Framework::UIElementAmount> _specialBlockCollectionCount, _pipoCollectionCount;
    Handle<SlicedFilledImage> _specialBlockCollectionProgressBar, _pipoCollectionProgressBar;
    Handle<SceneObject> _specialBlockNewDotGo, _specialBlockGreenDotGo, _pipoNewDotGo, _pipoGreenDotGo;
    Handle<UIBridgeDirection> _bridgeDirection;
    const CollectingBookTable* _collectingBookTable = nullptr;
    const PipoCollectionTable* _pipoCollectionTable = nullptr;
    const CollectingBookChecker* _collectingBookChecker = nullptr;
    const PipoCollectionBookService* _pipoCollectionBookService = nullptr;
    const CollectionDots* _dots = nullptr;
    Data::PreferenceCollection* _preference = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    Framework::PanelOpener* _panelOpener = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::BackKeyHandler* _backKeyHandler = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    InterruptionLock* _interruptionLock = nullptr;
    // Shared by opening a book and by exiting, so that both kinds of departure pass through one
    // place.
    OneFlow _leaving;
};

}
