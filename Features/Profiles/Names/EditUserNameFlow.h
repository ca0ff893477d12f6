#pragma once

#include <optional>
#include <string>

#include "Engine/Tasks/Task.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Game {

enum class ShowAlert { No, Yes };

// Asks players for a name who have none yet.
class EditUserNameFlow : public Object {
public:
    EditUserNameFlow(const Model::UserRecord& userRecord, Framework::PopupOpener& popupOpener, Framework::Alert& alert)
        : _userRecord(userRecord), _popupOpener(popupOpener), _alert(alert) {}

    // Nothing for players who have one, who can be told so. Cancelled when the popup is closed.
    Task<std::optional<std::string>> RunAsync(ShowAlert showAlert);

private:
    const Model::UserRecord& _userRecord;
    Framework::PopupOpener& _popupOpener;
    Framework::Alert& _alert;
};

}
