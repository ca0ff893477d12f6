/*
 * Tells the player that he has got new blueprints, with a notice on the screen and a sound. At
 * home, with the build shortcut unlocked, a click on the notice clears popups and panels away and
 * opens the building catalog; elsewhere the notice gets no click action. Both variants use the
 * same text and icon.
 */
#include "Features/BlueprintCatalog/Detail/NoticeNewBlueprintAcquiredService.h"

#include "Base/Types/KeySets.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Notices/UINoticeOpener.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/Buildings.h"

namespace Nimb::Game {

using NoticeIcon = Framework::UINoticeCommon::IconType;

std::string NoticeNewBlueprintAcquiredService::GetNoticeBlueprintString(int count) const {
    using Keys = BlueprintRewardTextKeys;
    // Zero and one both give the singular text, which takes no number; a count of 3 is formatted
    // into the plural one.
    return count < 2 ? _texts[Keys::NewBlueprintAcquired]
                     : TextRepoUtils::Format(_texts, Keys::NewBlueprintsAcquired, count);
}

void NoticeNewBlueprintAcquiredService::NoticeNewBlueprintAcquired(int count) {
    const bool isHome = _modes.CurrentGameModeKey() == GameModeKeys::MyVillage;
    // Either condition alone takes the click action away, so even an unlocked shortcut leads
    // nowhere outside MyVillage.
    if (!isHome || _featureLock.IsLocked(FeatureType::ShortcutBuildBlueprint)) {
        return NoticeNewBlueprintAcquiredNotShortCut(count);
    }
    // The lambda holds this, so the service has to exist for as long as the notice can be clicked.
    _notices.Open(GetNoticeBlueprintString(count), [this] { GoToBlueprintsAsync(); }, NoticeIcon::Construction);
    PlaySound();
}

void NoticeNewBlueprintAcquiredService::NoticeNewBlueprintAcquiredNotShortCut(int count) {
    _notices.Open(GetNoticeBlueprintString(count), NoticeIcon::Construction);
    PlaySound();
}

Task<> NoticeNewBlueprintAcquiredService::GoToBlueprintsAsync() const {
    _popups.CloseAll();
    _panels.RemoveAllImmediateWithoutPersistentPanel();
    // The same catalog may have been among them, and is gone by then.
    co_await NextFrame();
    co_await _catalogs.OpenAttractionTypeAsync();
}

void NoticeNewBlueprintAcquiredService::PlaySound() const {
    _sounds.PlayOneShot("event:/se/blueprint/blueprint_notice_appear");
}

}
