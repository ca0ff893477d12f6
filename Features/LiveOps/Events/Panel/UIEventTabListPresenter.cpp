/*
 * Builds the tabs of the events that are on, section by section, and turns the index of a chosen
 * tab into the key of its event. Keys and buttons are kept in two lists of the same order, which
 * Clear empties and AddSection fills together. Loading starts by removing the former tabs, then
 * builds the new ones, selects one and scrolls to it.
 */
#include "Features/LiveOps/Events/Panel/UIEventTabListPresenter.h"

#include <algorithm>

#include "Base/Interface/RectTransformUtils.h"
#include "Base/Scenes/Transforms.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/LiveOps/Events/Notices/EventDotPresenter.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Game/Rules/Events/EventConditionChecker.h"

namespace Nimb::Game {

void UIEventTabCellPresenter::LoadContents(const EventKey& eventKey, const std::string& title) {
    _title->Text = title;
    _eventDotPresenter->SetEventKey(eventKey);
}

void UIEventTabCellPresenter::ShowPicture(const std::string& page) {
    // The picture's name is derived from that of the page: a page called Quest would use
    // Quest_Picture.
    _icon->SetCataloguedSpriteAsync(page + "_Picture", Framework::Placeholder::Skipped);
}

void UIEventTabListPresenter::LoadContents(const std::optional<EventKey>& initialEvent) {
    Clear();
    const auto activated = _eventConditions->GetActivatedEventKeys();
    for (const EventTabInfo& section : _tables->EventTabTable) {
        std::vector<EventKey> events;
        // Keeps the order in which the section lists its events.
        std::ranges::copy_if(section.EventKey, std::back_inserter(events),
                             [&](const EventKey& key) { return activated.contains(key); });
        // A section with nothing on is left out, so that no title stands over an empty space.
        if (!events.empty()) AddSection(section, events);
    }
    const auto initial = initialEvent ? std::ranges::find(_eventKeys, *initialEvent) : _eventKeys.end();
    // An event that is missing or not on falls back to the first tab. If the sections hold A, B
    // and C and B is not on, the keys are A and C: asking for C gives 1, asking for B gives 0.
    const auto index = initial == _eventKeys.end() ? 0 : initial - _eventKeys.begin();
    // Subscribed before the buttons are set, so that a selection raised for the first tab is not
    // missed.
    _selections = _tabButtonGroup->OnSelectTab.Subscribe([this](int tab) { HandleOnSelectTab(tab); });
    _tabButtonGroup->SetTabButtons(_tabs, static_cast<int>(index));
    // With no tabs the index is still 0, which must not be used to reach into the list.
    if (!_tabs.empty()) ScrollTo(*_tabs[static_cast<std::size_t>(index)]);
}

// A guide may lead to one below the edge.
void UIEventTabListPresenter::ScrollTo(const Framework::UIElementTabButton& tab) const {
    RectTransform& content = *_scrollRect->Content;
    const RectTransform& viewport = _scrollRect->ViewportRectangle();
    // The cells have just been added, so the sizes read below would otherwise be out of date.
    LayoutRebuilder::ForceRebuildLayoutImmediate(content);
    // Everything fits, so there is nothing to scroll.
    if (content.Size().y <= viewport.Size().y) return;
    const RectTransform& target = tab.Owner().GetRectTransform();
    // Only the height is changed; the sideways position of the content stays as it is.
    SetLocalPosY(content, RectTransformUtils::FocusContentInViewport(target, viewport, content).y);
}

void UIEventTabListPresenter::Clear() {
    const Transform& group = _tabButtonGroup->GetTransform();
    // Removes everything under the group, so nothing that has to last, such as a template, may be
    // kept there. Counting down keeps the remaining indexes right even if a child leaves the list
    // at once.
    for (int i = group.ChildCount() - 1; i >= 0; --i) Destroy(&group.GetChild(i).Owner());
    _eventKeys.clear();
    _tabs.clear();
}

void UIEventTabListPresenter::AddSection(const EventTabInfo& section, const std::vector<EventKey>& events) {
    Transform* const list = &_tabButtonGroup->GetTransform();
    // Titles and cells become children of the same group, but titles get no entry in the lists. An
    // index of a tab is therefore not the index of a child.
    auto& title = Templates::Instantiate(*_titleTemplate, list, *_container);
    title.Owner().SetActive(true);
    title.LoadContents((*_textRepo)[section.Name]);
    for (const EventKey& key : events) {
        auto& cell = Templates::Instantiate(*_cellTemplate, list, *_container);
        // The copy is switched on explicitly, so the template itself can stay inactive in the
        // scene.
        cell.Owner().SetActive(true);
        const EventDataInfo& event = _tables->EventDataTable[key];
        cell.LoadContents(key, (*_textRepo)[event.Name]);
        cell.ShowPicture(event.EventPageCatalogued);
        // Both lists grow together; a button without its key would shift the events of all later
        // tabs.
        _tabs.push_back(&cell.TabButton());
        _eventKeys.push_back(key);
    }
}

void UIEventTabListPresenter::HandleOnSelectTab(int index) {
    // An index outside the list throws here instead of naming a wrong event.
    const EventKey key = _eventKeys.at(static_cast<std::size_t>(index));
    OnClickTab(key);
}

void UIEventTabTitlePresenter::Describe(ComponentRecord<UIEventTabTitlePresenter>& record) {
    record.Fields<&UIEventTabTitlePresenter::_title>();
}

void UIEventTabCellPresenter::Describe(ComponentRecord<UIEventTabCellPresenter>& record) {
    using Self = UIEventTabCellPresenter;
    record.Fields<&Self::_title, &Self::_icon, &Self::_tabButton, &Self::_eventDotPresenter>();
}

void UIEventTabListPresenter::Describe(ComponentRecord<UIEventTabListPresenter>& record) {
    using Self = UIEventTabListPresenter;
    record.Fields<&Self::_scrollRect, &Self::_tabButtonGroup, &Self::_titleTemplate, &Self::_cellTemplate>();
    record.Injects<&Self::_tables, &Self::_eventConditions, &Self::_textRepo, &Self::_container>();
}

namespace {
const RegisterComponent<UIEventTabTitlePresenter> registeredUIEventTabTitlePresenter;
const RegisterComponent<UIEventTabCellPresenter> registeredUIEventTabCellPresenter;
const RegisterComponent<UIEventTabListPresenter> registeredUIEventTabListPresenter;
}

}
