/*
 * Fits a row of dots to the number of pages and marks the current one through a state machine, so
 * SetPageCount has to come before SetPage.
 */
#include "Features/Dialogues/Guides/UIContentsGuidePageIndicator.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIContentsGuidePageIndicator> registeredUIContentsGuidePageIndicator;
}

void UIContentsGuidePageIndicator::SetPageCount(int pageCount) {
    _pageCount = pageCount;
    Owner().SetActive(HasEnoughDots());
    for (int i = 0; i < HiddenCount(); ++i) _dotContainers[static_cast<std::size_t>(i)]->SetActive(false);
    SetPage(0);
}

void UIContentsGuidePageIndicator::SetPage(int page) {
    // With 5 dots and 3 pages the first 2 are hidden, and page 0 is state 2.
    if (HasEnoughDots()) _simpleFSMController->SetStateWithoutTransition(page + HiddenCount());
}

void UIContentsGuidePageIndicator::Describe(ComponentRecord<UIContentsGuidePageIndicator>& record) {
    using Self = UIContentsGuidePageIndicator;
    record.Fields<&Self::_dotContainers, &Self::_simpleFSMController>();
}

}
