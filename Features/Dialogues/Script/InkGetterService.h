#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "Engine/Core/Object.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Dialogues/Fwd.h"
#include "Game/Modes/Fwd.h"

namespace Nimb::Data {
class PerkPipoDetailTable;
}

namespace Nimb::Game {

struct IAccountConditionChecker;

// What stories may ask of the game.
struct IInkGetterService {
    virtual ~IInkGetterService() = default;
    virtual std::string GetUserName() const = 0;
    // Throws an IndexOutOfRangeException when the player has fewer.
    virtual std::string GetOwnedPipoName(int index) const = 0;
    // How far the player is with a condition. It ends before the first empty part.
    virtual std::int64_t GetPlayConditionCount(const std::string& type, const std::string& param1,
                                               const std::string& param2, const std::string& param3,
                                               const std::string& param4) const = 0;
    // 0 without a tour, otherwise the status plus 1.
    virtual int GetPipoControlTourPerkPipoStatus() const = 0;
    // True by day.
    virtual bool GetDayNight() const = 0;
};

class InkGetterService : public Object, public IInkGetterService {
public:
    using Interfaces = Types<IInkGetterService>;

    InkGetterService(const UserRecord& userRecord, const PerkPipoRecordSet& perkPipoRecordSet,
                     const IAccountConditionChecker& accountConditionChecker,
                     const PerkPipoDetailTable& perkPipoDetailTable, const TextRepo& textRepo,
                     Later<GameModeManager> gameModeManager)
        : _userRecord(userRecord),
          _perkPipoRecordSet(perkPipoRecordSet),
          _accountConditionChecker(accountConditionChecker),
          _perkPipoDetailTable(perkPipoDetailTable),
          _textRepo(textRepo),
          _gameModeManager(gameModeManager) {}

    std::string GetUserName() const override;
    std::string GetOwnedPipoName(int index) const override;
    std::int64_t GetPlayConditionCount(const std::string& type, const std::string& param1, const std::string& param2,
                                       const std::string& param3, const std::string& param4) const override;
    int GetPipoControlTourPerkPipoStatus() const override;
    bool GetDayNight() const override;

private:
    const UserRecord& _userRecord;
    const PerkPipoRecordSet& _perkPipoRecordSet;
    const IAccountConditionChecker& _accountConditionChecker;
    const PerkPipoDetailTable& _perkPipoDetailTable;
    const TextRepo& _textRepo;
    // Only tours ask for it.
    Later<GameModeManager> _gameModeManager;
};

namespace InkGetterServiceUtils {

// For the logic of a story, which must not outlast the getter.
void BindExternalFunctionsTo(const IInkGetterService& getter, Story& story);
// For calls within a text. Nothing when the game has no function of that name. Throws for arguments that do not fit it,
// and for the hour, which only logic may ask for.
std::optional<std::string> TryCallExternalFunction(const IInkGetterService& getter, const std::string& functionName,
                                                   const std::string& arguments);

}

}
