/*
 * Searches blueprints by name and swaps the categories for the results, or for a page that says
 * there are none. Typing trims the text and shows the clear button; submitting checks the length
 * and asks the server. A counter shared by searching and clearing tells whether an answer is still
 * wanted when it arrives. Emptying the field, cancelling and starting up all go back to the
 * categories the same way.
 */
#include "Features/BlueprintCatalog/Magazine/UIBlueprintMagazineBridgeSearchPresenter.h"

#include "Data/Texts/InputWeight.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/SearchWords.h"
#include "Engine/Core/Text.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Network/World/BlueprintMagazineApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIBlueprintMagazineBridgeSearchPresenter> registeredUIBlueprintMagazineBridgeSearchPresenter;

std::string Shorten(const std::string& text) {
    constexpr int limit = InputWeightValidator::AttractionValidator.MaxWeight;
    // If the calculator gives nothing back, the text stays as it is.
    return InputWeightCalculator::TryApplyCharacterLimit(text, limit).value_or(text);
}

}

void UIBlueprintMagazineBridgeSearchPresenter::ClearSearchAndShowBridge() {
    // Makes a search that is still under way outdated, so its answer cannot cover the categories
    // again.
    ++_searchCount;
    // Without notifying, as HandleOnValueChange answers an empty text by calling this method.
    _searchInputField->SetTextWithoutNotify("");
    _clearButton->SetActive(false);
    _decorator = nullptr;
    _contentsSimpleFSMController->SetStateWithoutTransition(static_cast<int>(Content::Categories));
}

void UIBlueprintMagazineBridgeSearchPresenter::HandleOnValueChange(std::string text) {
    if (text.empty()) return ClearSearchAndShowBridge();
    const std::string shortened = Shorten(text);
    // Written back only when something was cut off, and silently, so that this handler is not
    // called for its own change.
    if (shortened != text) _searchInputField->SetTextWithoutNotify(shortened);
    _clearButton->SetActive(true);
}

void UIBlueprintMagazineBridgeSearchPresenter::HandleOnSubmit(std::string text) {
    constexpr std::size_t shortest = 3;
    // The server compares letters that are taken apart.
    const std::u16string name = TakeApart(Shorten(text));
    // Counts the parts and not the letters typed: two letters are enough if one of them comes
    // apart into two, as 1 + 2 = 3.
    if (name.size() < shortest) {
        return _alert->Pop(BlueprintMagazineTextKeys::InvalidSearchKeywordLengthAlertText);
    }
    SearchAsync(ToUtf8(name));
}

Task<> UIBlueprintMagazineBridgeSearchPresenter::SearchAsync(std::string text) {
    const int search = ++_searchCount;
    const auto response = co_await IfAlive(*this, _blueprintMagazineApi->SearchBlueprintByNameAsync(std::move(text)));
    // If a second search starts while the first waits, the count is 2 and the first still holds 1,
    // so its answer is dropped whichever comes first.
    if (search != _searchCount) co_return;
    std::vector<BlueprintGuid> found;
    for (const std::string& guid : response->blueprintguidbyteslist()) {
        found.push_back(BlueprintGuid::FromByteString(guid));
    }
    // Has to ask whether found is empty before it is moved into the decorator below.
    _contentsSimpleFSMController->SetStateWithoutTransition(
        static_cast<int>(found.empty() ? Content::NoResults : Content::Results));
    _decorator = MakeOwned<SearchResultBlueprintListDecorator>(*_lists, *_pages, std::move(found));
    _decorator->Initialize(*_searchListLoopListView);
}

void UIBlueprintMagazineBridgeSearchPresenter::Describe(
    ComponentRecord<UIBlueprintMagazineBridgeSearchPresenter>& record) {
    using Self = UIBlueprintMagazineBridgeSearchPresenter;
    record.Fields<&Self::_searchInputField, &Self::_clearButton, &Self::_contentsSimpleFSMController,
                  &Self::_searchListLoopListView>();
    record.Operations<&Self::HandleOnValueChange, &Self::HandleOnSubmit, &Self::HandleOnClickCancelSearch>();
    record.Injects<&Self::_blueprintMagazineApi, &Self::_lists, &Self::_pages, &Self::_alert>();
}

}
