/*
 * Turns constants into the text that shows their value, and changes them by asking the player.
 * EditAsync first tries WriteAsync, which handles numbers and texts, and then goes on to looks,
 * placed things or stocks. The last two gather the fitting options from the scene and share
 * ChooseAsync. A new value is assigned only after its popup has answered, so a cancelled one
 * leaves the constant as it was.
 */
#include "Features/MapEditor/Rules/Constants/ConstantEditor.h"

#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/Keys/PlayRuleTextKeys.h"
#include "Data/Texts/RichTextHelper.h"
#include "Data/Texts/TextRepo.h"
#include "Features/MapEditor/Rules/Looks/StockSelectionPopupOpener.h"
#include "Features/MapEditor/Rules/Prompts/PlayMapNameInputPopupOpener.h"
#include "Features/MapEditor/Rules/Prompts/SelectPopupOpener.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Screens/Notices/Alert.h"

namespace Nimb::Game {

namespace {

// The number by which authors tell copies of a stock apart, and its name.
std::string NameOfInstance(const PlayPropInstancePacked& instance, const PlaySceneEdited& scene) {
    // Number 3 of a stock named Tree reads "3Tree". A stock that the scene no longer has gives an
    // empty name.
    const IPlayStockEdited* stock = scene.FindStock(instance.StockId);
    return stock ? std::to_string(instance.Name) + stock->Name : "";
}

}

std::string ConstantEditor::ValueOf(const IPlayConstant& constant, const PlaySceneEdited& scene) {
    // A placed instance is also an IPlayConstantStock, so it has to be tested first, or it would
    // be shown as a mere stock.
    if (const auto* placed = dynamic_cast<const IPlayConstantInstance*>(&constant)) {
        // The key may be unset. Ids are compared as optionals, so an unset key equals none of them
        // and the value is empty.
        const auto found = std::ranges::find(scene.Instances, placed->InstanceKey,
                                             [](const auto& instance) { return std::optional(instance->InstanceId); });
        return found == scene.Instances.end() ? "" : NameOfInstance(**found, scene);
    }
    if (const auto* stocked = dynamic_cast<const IPlayConstantStock*>(&constant)) {
        const IPlayStockEdited* stock = stocked->StockId ? scene.FindStock(*stocked->StockId) : nullptr;
        // A stock of another type than the constant wants counts as not chosen.
        return stock && stock->Type() == stocked->StockType() ? stock->Name : "";
    }
    return constant.Content();
}

// Both pointers are taken by value and live in the coroutine while popups are open. The helpers
// below get plain references, which hold because they are awaited here.
Task<> ConstantEditor::EditAsync(std::shared_ptr<IPlayConstant> constant,
                                 std::shared_ptr<const PlaySceneEdited> scene) {
    if (co_await WriteAsync(constant)) co_return;
    if (auto* looks = dynamic_cast<PlayConstantPropAppearance*>(constant.get())) {
        looks->Key = co_await _stockSelectionPopupOpener.SelectPropAppearanceAsync(looks->Key);
    } else if (auto* placed = dynamic_cast<IPlayConstantInstance*>(constant.get())) {
        co_await ChooseInstanceAsync(*placed, *scene);
    } else {
        // The cast is to a reference, so a constant of a kind not handled above throws
        // std::bad_cast instead of being passed over.
        co_await ChooseStockAsync(dynamic_cast<IPlayConstantStock&>(*constant), *scene);
    }
}

Task<bool> ConstantEditor::WriteAsync(std::shared_ptr<IPlayConstant> constant) {
    const std::string title = RichTextHelper::AsWritten(constant->Name);
    if (auto* number = dynamic_cast<PlayConstantNumber*>(constant.get())) {
        number->Number = co_await _inputPopupOpener.PromptNumberAsync(title, number->Number);
    } else if (auto* text = dynamic_cast<PlayConstantText*>(constant.get())) {
        text->Text = co_await _inputPopupOpener.PromptTextAsync(title, text->Text);
    } else {
        // False means that nothing was asked or changed, and EditAsync goes on to the choices.
        co_return false;
    }
    co_return true;
}

Task<> ConstantEditor::RenameAsync(std::shared_ptr<IPlayConstant> constant) {
    constant->Name =
        co_await _inputPopupOpener.PromptNameAsync(PlayMapTextKeys::ParameterNameEditPopupTitle, constant->Name);
}

Task<> ConstantEditor::ChooseStockAsync(IPlayConstantStock& constant, const PlaySceneEdited& scene) {
    std::vector<SelectPopupOption<PlayStockKey>> options;
    for (const auto& stock : scene.Stocks) {
        // Only stocks of the constant's type are offered, the same test by which ValueOf shows
        // them.
        if (stock->Type() == constant.StockType()) options.push_back({stock->Name, stock->StockId});
    }
    constant.StockId = co_await ChooseAsync(constant, std::move(options), constant.StockId);
}

Task<> ConstantEditor::ChooseInstanceAsync(IPlayConstantInstance& constant, const PlaySceneEdited& scene) {
    std::vector<SelectPopupOption<PlayInstanceKey>> options;
    for (const auto& instance : scene.Instances) {
        const IPlayStockEdited* stock = scene.FindStock(instance->StockId);
        // Things whose stock is gone are left out, as they would have no name to show.
        if (!stock || stock->Type() != constant.StockType()) continue;
        options.push_back({NameOfInstance(*instance, scene), instance->InstanceId});
    }
    constant.InstanceKey = co_await ChooseAsync(constant, std::move(options), constant.InstanceKey);
}

template <class Key>
Task<Key> ConstantEditor::ChooseAsync(const IPlayConstantStock& constant, std::vector<SelectPopupOption<Key>> options,
                                      std::optional<Key> last) {
    using Names = ParameterTypeTextKeys;
    const bool isArea = constant.StockType() == PlayStockType::Area;
    // With no options the player gets an alert for the type, and the exception keeps the caller
    // from assigning anything.
    if (options.empty()) {
        _alert.Pop(isArea ? PlayMapTextKeys::NoAreaStockToSelect : PlayMapTextKeys::NoPropStockToSelect);
        throw OperationCancelledException();
    }
    for (auto& option : options) option.Text = RichTextHelper::AsWritten(option.Text);
    // Finds the option chosen last, to open the popup on it. With values 3, 7 and 9 and a last
    // choice of 7, the index is 1. An unset last choice matches no option.
    const int selected = IndexOf(options, [&](const auto& option) { return option.Value == last; });
    co_return co_await _selectPopupOpener.PromptAsync(
        _textRepo[isArea ? Names::ConstAreaStockToken : Names::ConstPropStockToken], std::move(options), selected);
}

}
