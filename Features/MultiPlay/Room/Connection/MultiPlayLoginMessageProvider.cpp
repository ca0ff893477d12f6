/*
 * Puts together what a player tells the room at login, from the records and preferences as they
 * are at the time of the call. GetBackground makes sure that a chosen card background is sent only
 * if the player has it.
 */
#include "Features/MultiPlay/Room/Connection/MultiPlayLoginMessageProvider.h"

#include <algorithm>

#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Settings/AddOnAccountCreationSettings.h"
#include "Engine/Records/Json.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

LoginMessage MultiPlayLoginMessageProvider::Get() const {
    // A player without a costume sends the JSON of a default one, and without a chosen pose the
    // index is 0.
    return {.Mid = _user.Mid.Text(),
            .Name = _user.Name,
            .SerialTag = _user.SerialTag.GetValue(),
            .ProfileCardState = {_preferences.MyProfileShareSelectedPoseIndex.GetOrDefault(0), GetBackground()},
            .CostumeAppearanceJsonStr = Json::Write(_mypo.PipoCostumeAppearance.value_or(PipoCostumeAppearance()))};
}

// The chosen one, or the first of those that everybody has.
int MultiPlayLoginMessageProvider::GetBackground() const {
    const ProfileCardBackgroundKey chosen(_preferences.MyProfileShareSelectedProfileCardBackgroundKey.GetOrDefault(0));
    // Without a choice the key is 0, which has to be in the inventory like any other to be used.
    if (_backgrounds[chosen] > 0) return chosen.GetValue();
    const auto& given = _firstItems.AddProfileCardBackground;
    // The smallest SortBy wins: of 30, 10 and 20 the second item is taken. Among equals it is the
    // first in the list.
    const auto first = std::ranges::min_element(
        given, {}, [this](const ProfileCardBackgroundKeyAndAmount& item) { return _backgroundTable[item.Key].SortBy; });
    if (first == given.end()) throw ArgumentOutOfRangeException("AddProfileCardBackground");
    return first->Key.GetValue();
}

}
