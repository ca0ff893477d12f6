/*
 * Lists the blocks outside membership whose code name contains the typed text, whatever the case
 * of its letters. RefreshScrollViewItems cleans the text, writes it back to the field and calls
 * Show of the base class with it. OnStart and OnEnable both run it, and _isInitialized holds it
 * back until the base class has started.
 */
#include "Features/Collections/Inventory/UIBlockCollectionSearchPanelPresenter.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockDetailInfo.h"
#include "Engine/Records/ValueForms.h"
#include "Features/BuildMode/Editing/Lists/BlockInventoryScrollView.h"

namespace Nimb::Game {

namespace {

bool IsLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }
// The range from tab to carriage return covers the control characters that count as white space.
// Bytes outside ASCII are refused.
bool IsSearchable(char c) { return IsLetter(c) || (c >= '0' && c <= '9') || c == ' ' || (c >= '\t' && c <= '\r'); }

std::string ToLower(std::string text) {
    // Setting bit 0x20 turns 'A' (0x41) into 'a' (0x61) and leaves small letters alone. Other
    // characters are kept out, as a carriage return (0x0D) would become '-' (0x2D).
    std::ranges::transform(text, text.begin(), [](char c) { return IsLetter(c) ? static_cast<char>(c | 0x20) : c; });
    return text;
}

}

std::string UIBlockCollectionSearchPanelPresenter::CleanQuery(const std::string& query) {
    std::string cleaned;
    std::ranges::copy_if(query, std::back_inserter(cleaned), &IsSearchable);
    return cleaned;
}

bool UIBlockCollectionSearchPanelPresenter::SearchCodeName(const BlockDetailInfo& block, const std::string& query) {
    // A block without a code name is found as "unknown", so "unk" matches it. An empty query is
    // contained in every name and lets them all through.
    return ToLower(block.CodeName.empty() ? "Unknown" : block.CodeName).find(ToLower(query)) != std::string::npos;
}

void UIBlockCollectionSearchPanelPresenter::RefreshScrollViewItems() {
    if (!_isInitialized) return;
    const std::string query = CleanQuery(_inputField->Text());
    // Written back without notice, so that this correction doesn't count as new typing.
    _inputField->SetTextWithoutNotify(query);
    Show([&](const BlockDetailInfo& block) { return !block.IsMembership && SearchCodeName(block, query); });
}

void UIBlockCollectionSearchPanelPresenter::HandleOnClickClearText() { _inputField->SetText(""); }

void UIBlockCollectionSearchPanelPresenter::OnStart() {
    UIBlockCollectionList::OnStart();
    _isInitialized = true;
    RefreshScrollViewItems();
}

void UIBlockCollectionSearchPanelPresenter::OnDisable() {
    // If the object itself is still active, only a parent was hidden, and the query and scroll
    // position are kept. They are reset when the panel itself is switched off.
    if (Owner().IsActiveSelf()) return;
    _inputField->SetTextWithoutNotify("");
    _scrollView->SetNormalizedScrollPosition(1);
}

void UIBlockCollectionSearchPanelPresenter::Describe(ComponentRecord<UIBlockCollectionSearchPanelPresenter>& record) {
    using Self = UIBlockCollectionSearchPanelPresenter;
    record.Extends<UIBlockCollectionList>();
    record.Fields<&Self::_inputField>();
    record.Operations<&Self::RefreshScrollViewItems, &Self::HandleOnClickClearText>();
}

namespace {
const RegisterComponent<UIBlockCollectionSearchPanelPresenter> registeredUIBlockCollectionSearchPanelPresenter;
}

}
