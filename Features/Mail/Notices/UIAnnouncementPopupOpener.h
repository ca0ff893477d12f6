#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Mail/Fwd.h"
#include "Game/Accounts/SettingsWraps.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Openers/VillageModes.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

// Shows what the makers of the game have to tell: once a day by itself, and whenever the player asks for it.
class UIAnnouncementPopupOpener : public Object, public IAnnouncementPopupOpener {
public:
    using Interfaces = Types<IAnnouncementPopupOpener>;
    using Notices = std::vector<NoticeContent>;

    UIAnnouncementPopupOpener(Framework::PopupOpener& popupOpener, Framework::Alert& alert,
                              PreferenceCollection& preferences, const Calendar& calendar,
                              Framework::IFeatureLock& featureLock, AnnouncementImageRepo& images,
                              InterruptionManager& interruptions)
        : _popupOpener(popupOpener),
          _alert(alert),
          _preferences(preferences),
          _calendar(calendar),
          _featureLock(featureLock),
          _images(images),
          _interruptions(interruptions) {}

    void OpenDaily() override;
    Task<> OpenAsync() override;
    // Ends when the player has closed them, which is remembered for today.
    Task<> PromptPreloadedAsync(Notices notices);

private:
    Task<> OpenInTurnAsync();
    // Null after a failure, of which the player was told.
    Task<std::optional<Notices>> RequestAsync();
    void PreLoadPictures(const Notices& notices);

    Framework::PopupOpener& _popupOpener;
    Framework::Alert& _alert;
    PreferenceCollection& _preferences;
    const Calendar& _calendar;
    Framework::IFeatureLock& _featureLock;
    AnnouncementImageRepo& _images;
    InterruptionManager& _interruptions;
    // Once for the scene.
    Subscription _unlocked;
};

struct AnnouncementArgument : InterruptionArgument {
    explicit AnnouncementArgument(std::vector<NoticeContent> notices) : Notices(std::move(notices)) {}
    const std::vector<NoticeContent> Notices;
};

class AnnouncementInterruptionHandler : public Object, public IInterruptionHandler {
public:
    explicit AnnouncementInterruptionHandler(UIAnnouncementPopupOpener& opener) : _opener(opener) {}

    void OnReserved(const SharedInterruptionArgument& argument) override;
    Task<> PlayAsync() override { return _opener.PromptPreloadedAsync(_notices->Notices); }

private:
    UIAnnouncementPopupOpener& _opener;
    std::shared_ptr<const AnnouncementArgument> _notices;
};

}
