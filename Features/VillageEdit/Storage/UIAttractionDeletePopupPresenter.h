#pragma once

#include "Base/Types/Amounts.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Framework {
class UIElementPrice;
struct IPopupExit;
}

namespace Nimb::Game {

struct INotEnoughOpener;

// Asks whether an attraction of the storage shall go for good, which costs something.
class UIAttractionDeletePopupPresenter : public Component {
public:
    void LoadContents(const ArchivedAttractionRecord& record);
    // Ends when the player says so, and as cancelled when the popup is closed.
    Task<> WaitForResult() const { return _result.GetTask(); }
    void HandleOnClickSell();

    void OnDestroy() override { _result.TrySetCancelled(); }
    static void Describe(ComponentRecord<UIAttractionDeletePopupPresenter>& record);

private:
    Handle<UIText> _attractionNameText;
    Handle<Framework::UIElementPrice> _elementPrice;
    INotEnoughOpener* _notEnoughOpener = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    const AttractionBuildingTable* _attractionBuildingTable = nullptr;
    const DisplayRecordValue* _displayRecordValue = nullptr;
    const BlueprintItemRecordNameProvider* _nameProvider = nullptr;
    // How much more the player needs; nothing when he has enough. Counts what the edit has spent already.
    BlockPiece GetInsufficient() const;

    BlockPiece _sellPrice;
    CompletionSource<> _result;
};

}
