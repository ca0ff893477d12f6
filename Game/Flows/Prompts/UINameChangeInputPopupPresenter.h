#pragma once

#include <optional>

#include "Base/Records/Price.h"
#include "Base/Types/AcquisitionGuide.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/ValueEvent.h"
#include "Engine/Tasks/OneFlow.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Framework {
class UIElementPrice;
}
namespace Nimb::Network {
struct IInputApi;
}

namespace Nimb::Game {

class EnoughChecker;

// Asks for a new name, and for its price. The popup that it stands in hears of a name that the server accepts, and does
// the rest. It calls LoadContents and then SetPrice.
class UINameChangeInputPopupPresenter : public Component {
public:
    // A name that the server accepts, and the player can pay.
    ValueEvent<std::string> OnConfirm;

    void LoadContents(InputWeightValidator validator, const std::string& defaultName,
                      Framework::CharacterCategory allowedCharacter);
    // Nothing for a change that is free.
    void SetPrice(const std::optional<Price>& price);
    // For what the server says later.
    void ReloadNameValidationError(const Protocol::ProtoNameValidationResult& result);

    void HandleOnClickReset();
    void HandleOnChangeInputValue(std::string);
    void OnClickConfirmButton();
    // Tells why nothing happens.
    void OnClickInactiveConfirmButton() { OnClickConfirmButton(); }
    void OnStart() override;
    static void Describe(ComponentRecord<UINameChangeInputPopupPresenter>& record);

private:
    void RefreshConfirmButton();
    Task<> ConfirmAsync(std::string nickName);
    Task<> ExecuteAcquisitionGuideService(Price price);
    AcquisitionGuide FindGuide(const ItemKey& item) const;

    Handle<Framework::SimpleFSMController> _buttonTypeFSMController;
    Handle<Framework::SimpleFSMController> _buttonStateFSMController;
    Handle<Framework::UIInputPopup> _inputPopup;
    Handle<Framework::UIElementPrice> _priceElement;
    const EnoughChecker* _enoughChecker = nullptr;
    const ItemTable* _itemTable = nullptr;
    const ItemCurrencyTable* _itemCurrencyTable = nullptr;
    const FunctionalItemTable* _functionalItemTable = nullptr;
    Framework::Alert* _alert = nullptr;
    Network::IInputApi* _inputApi = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    const TextRepo* _textRepo = nullptr;
    Optional<IAcquisitionGuideService> _acquisitionGuideService;
    Optional<Framework::IPopupExit> _popupExit;

    bool _isEnoughPrice = false;
    std::optional<Price> _price;
    std::string _defaultName;
    OneFlow _confirmation;
};

}
