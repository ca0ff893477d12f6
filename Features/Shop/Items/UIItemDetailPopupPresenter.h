/*
 * Declares the popup for one item and what it has to remember between being filled and being
 * tapped. LoadContents takes the key, looks up its guide in the currency tables and sets the
 * button. HandleOnClickActionButton gets no key and uses the guide that was stored.
 */
#pragma once

#include "Base/Records/ItemKey.h"
#include "Base/Types/AcquisitionGuide.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Data {
class FunctionalItemTable;
class ItemCurrencyTable;
class SeasonCurrencyTable;
class TimeCurrencyTable;
}

namespace Nimb::Game {

class ItemAmountChangeSubscribeBehaviour;

// What an item is for, and for currencies the way to more.
class UIItemDetailPopupPresenter : public Component {
public:
    void LoadContents(const ItemKey& key, int amount);
    void HandleOnClickActionButton();
    static void Describe(ComponentRecord<UIItemDetailPopupPresenter>& record);

private:
    // Nothing for what is found while playing.
    AcquisitionGuide FindGuide(const ItemKey& key) const;
    // Reads _acquisitionGuide, so call it again whenever that changes.
    void ShowActionButton();

    Handle<UIText> _actionButtonText;
    Handle<Framework::UIContentsLoaderItemInfo> _contentsLoader;
    // Shows the button in its first state.
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<ItemAmountChangeSubscribeBehaviour> _itemAmountChangeSubscribeBehaviour;
    // This table and the next two each serve one kind of currency key in FindGuide.
    const ItemCurrencyTable* _itemCurrencyTable = nullptr;
    const SeasonCurrencyTable* _seasonCurrencyTable = nullptr;
    const TimeCurrencyTable* _timeCurrencyTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    // May be absent; test it before use, as ShowActionButton does.
    Optional<IAcquisitionGuideService> _acquisitionGuideService;
    Framework::IPopupExit* _popupExit = nullptr;
    // Empty until LoadContents, and again after an item that is no currency.
    AcquisitionGuide _acquisitionGuide;
};

}
