/*
 * Registers sample screens under short names, which show the game's popups with fixed values. Each
 * lambda receives the container, resolves the opener or records it needs, and returns without
 * reading an answer. Popups that are built by hand start with CommonPopupOpener, and the parts are
 * then added to what Open returns. UIHouseNamePopup is the one view defined here, and the last
 * screen opens it by its registered name.
 */
#include "Base/Types/PipoKeys.h"
#include "Base/Types/Response.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Injection/Container.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Flows/Pipos/PipoFullImageInfoPopupOpeners.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"
#include "Game/Flows/Prompts/CommonPopupBuilderExtension.h"
#include "Game/Flows/Prompts/ForceUIMovePopupOpener.h"
#include "Game/Flows/Prompts/ServerErrorCodePopupOpener.h"
#include "Game/Flows/Prompts/UINameChangeInputPopupPresenter.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Popups/CommonPopupPurchases.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Samples/GameScreens.h"

// What the game asks and tells in passing.
namespace Nimb::Samples {

namespace {

using namespace Game;

// A popup around the view that all changes of names share.
class UIHouseNamePopup : public Component {
public:
    // The handles are used unchecked, so they must have been filled before this runs.
    void OnStart() override {
        _titleText->Text = "Name your house";
        _nameInput->LoadContents(InputWeightValidator::AttractionValidator, "Harbour View",
                                 Framework::CharacterCategoryPreset::Attraction);
        _nameInput->SetPrice(Price(ItemCurrencyType::Crystal, 50));
        // The confirmed name is ignored: the listener only closes the popup around this object.
        _nameInput->OnConfirm.AddListener(
            [this](const std::string&) { Framework::PopupUtils::ExitNearestPopupAsync(Owner()); });
    }
    static void Describe(ComponentRecord<UIHouseNamePopup>& record) {
        using Self = UIHouseNamePopup;
        // A new handle that OnStart uses has to be added here as well.
        record.Fields<&Self::_titleText, &Self::_nameInput>();
    }

private:
    Handle<UIText> _titleText;
    Handle<UINameChangeInputPopupPresenter> _nameInput;
};
// The string is the address that prompts-name opens below, so the two must stay the same.
const RegisterScreen<UIHouseNamePopup> registeredUIHouseNamePopup("UIHouseNamePopup");

const RegisterGameScreens prompts("prompts", [](Container& container) {
    container.Resolve<INotEnoughOpener>().CheckAndAlertNotEnoughCrystal(Crystal(1000));
});
const RegisterGameScreens promptsFull("prompts-full", [](Container& container) {
    container.Resolve<INotEnoughOpener>().AlertNotEnoughGreenEssenceStorage();
});
const RegisterGameScreens promptsGate("prompts-gate", [](Container& container) {
    container.Resolve<ForceUIMovePopupOpener>().AskAndGoToPipoGachaPanelAsync();
});
const RegisterGameScreens promptsBlocks("prompts-blocks", [](Container& container) {
    std::vector<BlockKeyAndAmount> blocks;
    // Seven kinds with growing amounts: block 1 with 10, block 2 with 20, up to block 7 with 70.
    for (int i = 1; i <= 7; ++i) blocks.emplace_back(BlockKey(i), i * 10);
    const auto popup = container.Resolve<CommonPopupOpener>().Open("To build this");
    CommonPopupBuilderExtension::ShowImage(popup, blocks, container)
        .ShowDescription("You need these blocks.")
        .ShowCloseButton("OK");
});
const RegisterGameScreens promptsPrice("prompts-price", [](Container& container) {
    const auto popup = container.Resolve<CommonPopupOpener>().Open("Town hall");
    // These two amounts are in other currencies than the button below, which has a price of its
    // own in crystals.
    ShowPrice(popup, RewardGroup({{ItemCurrencyType::BlockPiece, 120}, {ItemCurrencyType::GreenEssence, 30}}));
    ShowPriceNotice(popup, "Half the price until tomorrow");
    ShowBuyButton(popup, {.Text = "Build now", .Price = Price(ItemCurrencyType::Crystal, 50)}).WaitAsync();
});
const RegisterGameScreens promptsAmount("prompts-amount", [](Container& container) {
    const auto popup = container.Resolve<CommonPopupOpener>().Open("Robots");
    popup.ShowDescription("They clean while you are away.");
    // Works out the price for an amount: 3 cost 60 crystals and 10 cost 200. It captures nothing,
    // so a copy of it stays usable after the outer lambda has returned.
    const auto price = [](int amount) { return Price(ItemCurrencyType::Crystal, 20 * amount); };
    ShowPlusMinus(popup, 1, 1, 10).ShowReactiveBuyButton("Buy", price).WaitAsync();
});
const RegisterGameScreens promptsError("prompts-error", [](Container& container) {
    // Never thrown: std::make_exception_ptr copies it, and the copy can outlive this local
    // variable.
    const RpcException failure(StatusCode::Unknown, "SVR_ERROR_12345_NO_ROOM");
    container.Resolve<IServerErrorCodePopupOpener>().OpenAsync(std::make_exception_ptr(failure), Guid::New());
});
// Three residents at levels 2, 1 and zero, together with the key of one of them. The next two
// screens open keys 3 and 5 alone, at the same levels as here.
const RegisterGameScreens pipos("pipos", [](Container& container) {
    container.Resolve<PipoFullImageStoryInfoPopupOpener>().OpenAsync(
        {{PerkKey(1), Level(2)}, {PerkKey(3), Level(1)}, {PerkKey(5), Level::Zero}}, PerkKey(1));
});
const RegisterGameScreens piposLocked("pipos-locked", [](Container& container) {
    container.Resolve<PipoFullImageStoryInfoPopupOpener>().OpenAsync(PerkKey(3), Level(1));
});
const RegisterGameScreens piposMissing("pipos-missing", [](Container& container) {
    container.Resolve<PipoFullImageStoryInfoPopupOpener>().OpenAsync(PerkKey(5), Level::Zero);
});
const RegisterGameScreens piposTalent("pipos-talent", [](Container& container) {
    container.Resolve<PipoFullImageTalentInfoPopupOpener>().OpenAsync(PerkKey(7), Level(3));
});
const RegisterGameScreens piposCells("pipos-cells", [](Container& container) {
    const auto popup = container.Resolve<CommonPopupOpener>().Open("Residents");
    // Loaded once, while the loop makes a new cell from it for each record. An empty record set
    // adds no cells.
    const SceneObject& original = *AssetCatalog::Instance().Load<SceneObject>("UIPipoCell");
    for (const auto& pipo : container.Resolve<Model::PerkPipoRecordSet>()) {
        SceneObject& cell = Templates::Instantiate(original, &popup.Popup().GetTransform(), container);
        popup.Popup().AddContent(cell);
        cell.GetComponent<UIPipoCellPresenter>()->LoadContents(pipo, true);
    }
});
const RegisterGameScreens promptsName("prompts-name", [](Container& container) {
    // Goes through the general opener with an address, where the other screens use an opener made
    // for their popup.
    container.Resolve<Framework::PopupOpener>().OpenAsync("UIHouseNamePopup");
});

}

}
