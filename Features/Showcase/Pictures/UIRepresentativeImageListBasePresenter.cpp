/*
 * Shows one picture at a time out of several slots, with a dot for each page and buttons to turn
 * them. LoadContents makes the pages, either from textures at hand or from tasks that fill them
 * later, and then Begin opens the first one. CurrentSlot ties it together: TrySetPage moves it,
 * and a picture that arrives late is drawn only if its slot is the current one.
 */
#include "Features/Showcase/Pictures/UIRepresentativeImageListBasePresenter.h"

#include "Base/Types/EnumHelper.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIRepresentativeImageListBasePresenter> registeredUIRepresentativeImageListBasePresenter;
}

void UIRepresentativeImageListBasePresenter::LoadContents(Slot startSlotType,
                                                          const std::map<Slot, Handle<Texture>>& images) {
    for (const auto& [slot, image] : images) {
        Page& page = _pages[slot];
        page.Image = image;
        AddDot(page);
    }
    Begin(startSlotType);
}

void UIRepresentativeImageListBasePresenter::LoadContents(
    Slot startSlotType, const std::map<Slot, Task<std::shared_ptr<Texture2D>>>& imageTasks) {
    for (const auto& [slot, task] : imageTasks) {
        Page& page = _pages[slot];
        page.IsLoading = true;
        AddDot(page);
        // Comes after the page is set up, because a finished task may run through at once: it
        // needs the entry, and its IsLoading = false must not be overwritten.
        UpdateImageAsync(slot, task);
    }
    Begin(startSlotType);
}

void UIRepresentativeImageListBasePresenter::Begin(Slot startSlotType) {
    TrySetPage(startSlotType);
    // With a single page there is nothing to turn to.
    if (_pageButtonGroup) _pageButtonGroup->SetActive(_pages.size() > 1);
}

void UIRepresentativeImageListBasePresenter::AddDot(Page& page) const {
    SceneObject& dot = Templates::Instantiate(*_pageDotOriginal, _pageDotRoot.Get());
    // So that the copy shows even if its original is switched off.
    dot.SetActive(true);
    page.Dot = dot.GetComponent<UIImage>();
}

Task<> UIRepresentativeImageListBasePresenter::UpdateImageAsync(Slot slot, Task<std::shared_ptr<Texture2D>> task) {
    std::shared_ptr<Texture2D> picture = co_await IfAlive(*this, task);
    Page& page = _pages.at(slot);
    page.IsLoading = false;
    // Read before the move below empties the pointer. Image only refers to the texture, while Held
    // keeps it alive for as long as the page does.
    page.Image = picture.get();
    page.Held = std::move(picture);
    if (CurrentSlot == slot) ShowImage(page);
}

bool UIRepresentativeImageListBasePresenter::TrySetPage(Slot targetSlot) {
    // Set even when the slot has no page, since Turn counts on this to step across gaps.
    CurrentSlot = targetSlot;
    const auto page = _pages.find(targetSlot);
    if (page == _pages.end()) return false;
    if (_representativeGroup) _representativeGroup->SetActive(targetSlot == Slot::Representative);
    ShowImage(page->second);
    ShowDots();
    return true;
}

void UIRepresentativeImageListBasePresenter::ShowImage(const Page& page) const {
    enum { Shown, Empty, Loading };
    _originalImage->Texture = page.Image;
    // Loading goes before the picture, so a page counts as empty only once its task has ended
    // without one.
    _slotFSMController->SetStateWithoutTransition(page.IsLoading ? Loading : page.Image ? Shown : Empty);
}

void UIRepresentativeImageListBasePresenter::ShowDots() const {
    for (const auto& [slot, page] : _pages) {
        const bool isCurrent = slot == CurrentSlot;
        page.Dot->Color = isCurrent ? Color::White : _pageDotNotSelectedColor;
        RectTransform& place = page.Dot->Rectangle();
        // Only the height tells the current dot apart in size; the width stays as it is.
        place.SetSize({place.Size().x, isCurrent ? _selectPageDotHeight : _notSelectPageDotHeight});
    }
}

// On to the next one that there is.
void UIRepresentativeImageListBasePresenter::Turn(int step) {
    const int count = EnumHelper::GetTotalCount<Slot>();
    for (int i = 0; i < count; ++i) {
        // Adding count keeps a step of -1 from going below zero: from slot 0 of 3 it gives 2. With
        // pages for 0 and 2 only, a step of 1 from 0 fails at 1, which is then current, and finds
        // 2. After count steps it is back where it began, so a lone page finds itself again.
        const int next = (static_cast<int>(CurrentSlot) + step + count) % count;
        if (TrySetPage(static_cast<Slot>(next))) return;
    }
}

void UIRepresentativeImageListBasePresenter::Describe(ComponentRecord<UIRepresentativeImageListBasePresenter>& record) {
    using Self = UIRepresentativeImageListBasePresenter;
    record.Fields<&Self::_originalImage, &Self::_slotFSMController, &Self::_representativeGroup,
                  &Self::_pageButtonGroup, &Self::_pageDotRoot, &Self::_pageDotOriginal,
                  &Self::_pageDotNotSelectedColor, &Self::_selectPageDotHeight, &Self::_notSelectPageDotHeight>();
    record.Operations<&Self::HandleClickLeftButton, &Self::HandleClickRightButton>();
}

}
