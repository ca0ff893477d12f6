/*
 * Fills one row of the rule list: its text, the branch lines beside it, its height, and the hold
 * that starts a drag. SetIndent gives each level a branch, which picks its lines and colours from
 * the level, the type of row and the active bits. OnPointerDown only notes a press; OnUpdate
 * watches it, and either gives it up or hands it to OnStartDrag.
 */
#include "Features/MapEditor/Rules/List/UIPlayRuleItem.h"

#include <algorithm>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Looks/Lists/SceneObjectUtils.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPlayRuleItem> registeredUIPlayRuleItem;
const RegisterComponent<UIPlayRuleItemBranch> registeredUIPlayRuleItemBranch;
}

void UIPlayRuleItem::LoadContent(const std::string& text, int index) {
    if (_text) _text->Text = text;
    _index = index;
}

void UIPlayRuleItem::SetIndent(int indent, BitField64 activeFlags) {
    // One branch for each level from 0 to the indent. With an indent of 2 and a width of 30 they
    // stand at 0, 30 and 60, and the content begins at 90.
    Framework::SceneObjectUtils::ReallocateItemToGivenCount(_branchRoot.Get(), *_branchTemplate, _branches, indent + 1);
    const float width = _branchTemplate->Owner().GetRectTransform().Size().x;
    for (int level = 0; level <= indent; ++level) {
        UIPlayRuleItemBranch& branch = *_branches[static_cast<std::size_t>(level)];
        branch.Owner().GetRectTransform().SetAnchoredPosition({width * static_cast<float>(level), 0});
        branch.SetColors(level, indent, _itemType, activeFlags);
    }
    _content->SetOffsetMin({width * static_cast<float>(indent + 1), _content->OffsetMin().y});
}

void UIPlayRuleItem::FitHeight() {
    if (!_text) return;
    RectTransform& row = Owner().GetRectTransform();
    // Kept from the first call, since the row's own height changes below and could not serve as
    // the limit later.
    if (_lowestHeight == 0) _lowestHeight = row.Size().y;
    const Vector2 place = _text->Rectangle().Size();
    // What the row needs besides its text. A row of 80 with a text of 60 has 20 around it: a
    // preferred height of 100 makes the row 120, while one of 40 would make 60 and is raised to
    // 80.
    const float around = row.Size().y - place.y;
    row.SetSize({row.Size().x, std::max(_lowestHeight, _text->PreferredHeight(place.x) + around)});
}

void UIPlayRuleItem::OnPointerDown(PointerEventData& data) {
    if (!_draggable) return;
    _currentPress = &data;
    _pressStartTime = Time::UnscaledNow();
}

void UIPlayRuleItem::OnPointerEnter(PointerEventData& data) {
    if (_callbacks.OnPointerEnter) _callbacks.OnPointerEnter(data, _index);
}

void UIPlayRuleItem::OnUpdate() {
    constexpr double timeToPickUp = 0.2;
    if (!_currentPress) return;
    // A press that has passed to another target or turned into a drag no longer counts as held,
    // and is forgotten below without a pick-up.
    const bool isHeld = _currentPress->PressTarget == &Owner() && !_currentPress->IsDragging;
    if (isHeld && Time::UnscaledNow() - _pressStartTime < timeToPickUp) return;
    // Cleared before the callback, so that one press starts one drag at most.
    const auto press = std::exchange(_currentPress, nullptr);
    if (isHeld) _callbacks.OnStartDrag(*press, *_content, _index);
}

void UIPlayRuleItem::Describe(ComponentRecord<UIPlayRuleItem>& record) {
    using Self = UIPlayRuleItem;
    record.Fields<&Self::_text, &Self::_branchRoot, &Self::_content, &Self::_branchTemplate, &Self::_collapsedState,
                  &Self::_incompleteState, &Self::_canvasGroup, &Self::_itemType, &Self::_draggable>();
    record.Operations<&Self::OnClick, &Self::OnClickDelete, &Self::OnClickCollapse>();
}

void UIPlayRuleItemBranch::SetColors(int level, int totalIndent, PlayRuleItemType itemType, BitField64 activeFlags) {
    using enum PlayRuleItemType;
    const bool isActive = activeFlags[level], isOwnLevel = level == totalIndent;
    // An inactive level ends above.
    _straightLine->Owner().SetActive(isActive && !(itemType == Add && isOwnLevel));
    _straightLine->Color = _activeColor;
    // Only the row's own level has a curve, and a placeholder has none. The last action keeps the
    // active colour although its bit is cleared; only an Add row with a cleared bit takes the
    // inactive one.
    _curvedLine->Owner().SetActive(isOwnLevel && itemType != Empty);
    _curvedLine->Border.Color = isActive || itemType != Add ? _activeColor : _inactiveColor;
}

void UIPlayRuleItemBranch::Describe(ComponentRecord<UIPlayRuleItemBranch>& record) {
    using Self = UIPlayRuleItemBranch;
    record.Fields<&Self::_straightLine, &Self::_curvedLine, &Self::_activeColor, &Self::_inactiveColor>();
}

}
