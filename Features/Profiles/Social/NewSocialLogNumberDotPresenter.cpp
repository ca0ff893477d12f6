/*
 * Shows the number of new logs on a badge, which is hidden at zero. Unless set to manual, it
 * follows the changes of the flag; otherwise its owner calls ManualUpdate.
 */
#include "Features/Profiles/Social/NewSocialLogNumberDotPresenter.h"

#include <fmt/format.h>

#include "Features/Profiles/Social/NewSocialLogRedDotFlag.h"

namespace Nimb::Game {

void NewSocialLogNumberDotPresenter::OnStart() {
    if (!_isManualUpdate) {
        _changes = _newSocialLogRedDotFlag->OnChange.Subscribe([this](bool isActive) { Show(isActive); });
    }
    // Runs in both modes, so the present number shows without waiting for a change.
    ManualUpdate();
}

void NewSocialLogNumberDotPresenter::ManualUpdate() { Show(_newSocialLogRedDotFlag->Value()); }

void NewSocialLogNumberDotPresenter::Show(bool isActive) {
    constexpr int maxCount = 99;
    int count = 0;
    // The types are bits: 3 adds up both logs, 2 counts only gifts. An inactive flag leaves the
    // count at 0.
    if (isActive && (_logTypeFlag & SocialLog)) count += _newSocialLogRedDotFlag->CountNewSocialLogs();
    if (isActive && (_logTypeFlag & GiftLog)) count += _newSocialLogRedDotFlag->CountNewGiftLogs();
    _badge->SetActive(count > 0);
    // 99 is still written out, while 100 and above read 99+.
    _countText->Text = count > maxCount ? fmt::format("{}+", maxCount) : std::to_string(count);
}

void NewSocialLogNumberDotPresenter::Describe(ComponentRecord<NewSocialLogNumberDotPresenter>& record) {
    using Self = NewSocialLogNumberDotPresenter;
    record.Fields<&Self::_badge, &Self::_countText, &Self::_logTypeFlag, &Self::_isManualUpdate>();
    record.Injects<&Self::_newSocialLogRedDotFlag>();
}

namespace {
const RegisterComponent<NewSocialLogNumberDotPresenter> registeredNewSocialLogNumberDotPresenter;
}

}
