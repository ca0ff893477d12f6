/*
 * Switches between pages by turning objects on and off. Select checks the index, remembers it,
 * shows the page and then tells the listeners, who thus find the new page already in place.
 */
#include "Engine/DefaultScreens/TabPages.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<TabPages> registeredTabPages;
}

void TabPage::Describe(Record<TabPage>& record) {
    using Self = TabPage;
    record.Fields<&Self::Selected, &Self::Shown>();
}

void TabPages::Select(int page) {
    // Choosing the present page again does nothing, and listeners hear nothing.
    if (page == _current) return;
    if (page < 0 || page >= std::ssize(Pages)) throw ArgumentOutOfRangeException("There is no such page.");
    _current = page;
    Show();
    OnPageChanged.Invoke(page);
}

void TabPages::Show() const {
    const auto setAll = [](const TabPage& page, bool isShown) {
        if (page.Selected) page.Selected->SetActive(isShown);
        for (const auto& object : page.Shown) {
            if (object) object->SetActive(isShown);
        }
    };
    // The present page comes last, as it may share objects with others.
    for (const TabPage& page : Pages) setAll(page, false);
    // If pages 0 and 1 share an object, going to page 0 turns it off and then on again, so it ends
    // up shown.
    if (!Pages.empty()) setAll(Pages[static_cast<std::size_t>(_current)], true);
}

void TabPages::Describe(ComponentRecord<TabPages>& record) {
    using Self = TabPages;
    record.Fields<&Self::Pages, &Self::OnPageChanged>();
    record.Operations<&Self::Select>();
}

}
