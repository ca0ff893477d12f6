#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "Base/Types/PlayerTypes.h"
#include "Data/Texts/Localization.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Core/Observable.h"
#include "Engine/Tasks/Task.h"
#include "Framework/System/Versions/VersionStringBehaviour.h"
#include "Game/Accounts/Fwd.h"

// The smaller services of the SDK, as the game knows them.
namespace Nimb::Game {

namespace CorvishSettingsWrap {

// Sends what the player chose to the account service. False when that failed.
Task<bool> UpdateSettingsAsync();
// Whether the store is looking at this version.
bool IsInReview();
NimbLanguage CurrentLanguage();
void SetCurrentLanguage(NimbLanguage language);

}

// Lets all texts of the game come from the tables of the SDK.
class CorvishLocalization : public ILocalization {
public:
    NimbLanguage CurrentLanguage() const override { return CorvishSettingsWrap::CurrentLanguage(); }
    NimbLanguage FallbackLanguage() const override;
    std::string GetLocalizedValue(const TextKey& key) const override;
};

// The texts that were downloaded, in a folder with a table for each language.
class CorvishTextProvider : public ITextProvider {
public:
    explicit CorvishTextProvider(const std::filesystem::path& folder);
    std::optional<std::string> TryGet(const TextKey& key) const override;
    void Clear() override;
};

class CorvishLoginState : public Object, public ILoginManager {
public:
    using Interfaces = Types<ILoginManager>;
    std::string Mid() const override;
};

struct NoticeContent {
    int ID = 0;
    std::string Category, CategoryName, Title, Content;
    bool Pinned = false;
    std::string UserExtra;
    std::vector<std::string> Images;
    DateTime StartDate, EndDate;
};

struct NoticeRequestResult {
    bool Success = false;
    // The name of the response code.
    std::string Code;
    std::vector<NoticeContent> Notices;
};

namespace NoticeApiWrap {

// The first ten.
Task<NoticeRequestResult> RequestNoticeListAsync();

}

struct DeepLinkParam {
    std::string Action, Value;

    std::string ToString() const { return "(" + Action + ": " + Value + ")"; }
    bool operator==(const DeepLinkParam&) const = default;
};

// The last link by which the game was opened.
struct IDeepLinkListener {
    virtual ~IDeepLinkListener() = default;
    // Hears the one that is there at once, then each that comes.
    virtual Subscription Subscribe(std::function<void(const std::optional<DeepLinkParam>&)> observer) = 0;
    // A link holds for one run of the game.
    virtual void BeforeProvisioning() = 0;
};

class DeepLinkListener : public Object, public IDeepLinkListener {
public:
    using Interfaces = Types<IDeepLinkListener>;

    DeepLinkListener();
    Subscription Subscribe(std::function<void(const std::optional<DeepLinkParam>&)> observer) override {
        return _deepLinkParameters.Subscribe(std::move(observer));
    }
    void BeforeProvisioning() override { _deepLinkParameters.Set(std::nullopt); }

private:
    ObservableValue<std::optional<DeepLinkParam>> _deepLinkParameters;
    Subscription _opened;
};

}
