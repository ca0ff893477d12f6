/*
 * Runs the prompts against a small wallet and checks which texts, amounts and sounds the player
 * meets and where the buttons lead. One fake stands for the guides, the cash shop, the name check,
 * the sounds and the feature lock, and writes what it is asked for into a single journal. The
 * fixture binds that fake and the real openers, so a check runs from the price through the popup
 * to the journal. Popups need some frames before they can be found or tapped, hence the Frames
 * calls before the checks.
 */
#include "Base/Types/Response.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Localization.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/ISoundPlayer.h"
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Game/Flows/Prompts/CommonPopupBuilderExtension.h"
#include "Game/Flows/Prompts/NotEnoughOpener.h"
#include "Game/Flows/Prompts/ServerErrorCodePopupOpener.h"
#include "Game/Flows/Prompts/UINameChangeInputPopupPresenter.h"
#include "Game/Openers/Shops.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Network/Player/InputApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

// What prompts lead to.
struct WaysOfTest : Object,
                    IAcquisitionGuideService,
                    ICashShopOpener,
                    Network::IInputApi,
                    Framework::ISoundPlayer,
                    Framework::DumbFeatureLock {
    bool CanExecute(const AcquisitionGuide&) const override { return !IsShopLocked; }
    // The guide methods answer false through Go, yet the prompts still report true. Their result
    // does not depend on where the guide ended.
    Task<bool> TryExecuteAsync(AcquisitionGuide) override { return Go("guide"); }
    Task<bool> ExecuteOrCommonErrorAlertAsync(AcquisitionGuide) override { return Go("guide"); }
    Task<bool> ExecuteOrErrorAlertAsync(AcquisitionGuide, TextKey) override { return Go("guide"); }
    std::optional<AcquisitionGuideAction> TryGetAction(const AcquisitionGuide&) const override { return {}; }
    std::optional<TextKey> TryGetActionButtonTextKey(const AcquisitionGuide&) const override { return {}; }
    Task<SceneObject*> OpenAsync(VisitCashShopSource, std::optional<CashShopTabKey>) override {
        Journal += "shop ";
        return Task<SceneObject*>::FromResult(static_cast<SceneObject*>(nullptr));
    }
    bool IsShown(CashShopTabKey) const override { return false; }
    Task<> OpenAndFocusAsync(MerchandiseGroupKey, VisitCashShopSource) override { return {}; }
    Task<std::shared_ptr<const Protocol::ProtoValidateNameRes>> ValidateNameAsync(std::string text, bool,
                                                                                  bool) override {
        // Written before the answer is made, so the journal shows that the server was asked even
        // when the name is refused.
        Journal += "ask:" + text + " ";
        auto answer = std::make_shared<Protocol::ProtoValidateNameRes>();
        auto& result = *answer->mutable_namevalidationresult();
        // Only "Rude" is refused. The error type and the filtered word are set for good names too,
        // so the view has to go by this flag.
        result.set_isvalid(text != "Rude");
        result.set_errortype(Protocol::ContainBannedWord);
        result.add_filteredwords("Rude");
        co_return answer;
    }
    void PlayOneShot(std::string_view sound) override {
        // All popups have that one.
        if (!sound.ends_with("open_popup_general")) Journal += std::string(sound.substr(10)) + " ";
    }
    void PlayOneShot(const Guid&) override {}
    bool IsLocked(const ManagedFeature&) const override { return IsShopLocked; }

    // Writes the trip down and answers at once, so a prompt that awaits it goes on without further
    // frames.
    Task<bool> Go(const char* where) {
        Journal += std::string(where) + " ";
        return Task<bool>::FromResult(false);
    }
    // Leaves the journal empty, so each check compares only what has happened since the one
    // before.
    std::string TakeJournal() { return std::exchange(Journal, {}); }

    std::string Journal;
    bool IsShopLocked = false;
};

class PromptsTest : public Framework::ShopTest {
protected:
    // Must stay above the opener, whose initializer calls Bind, and Bind hands this object to the
    // container.
    WaysOfTest ways;
    NotEnoughOpener& opener = Bind();

private:
    NotEnoughOpener& Bind() {
        container.BindSingle<Framework::ISoundPlayer>(ways);
        container.BindSingle<Framework::IFeatureLock>(ways);
        container.BindSingle<IAcquisitionGuideService>(ways);
        container.BindSingle<ICashShopOpener>(ways);
        container.BindSingle<Network::IInputApi>(ways);
        container.BindSingle<CommonPopupOpener>();
        container.BindSingle<RewardReceiveCapChecker>();
        container.BindSingle<EnoughChecker>();
        // The opener takes the container itself as an argument, as in the installer.
        container.BindSingle<NotEnoughOpener>().WithArguments(std::ref(container));
        // The tests count on 70 GreenEssence: 100 needed leaves 30 missing, and 430 more still fit
        // into the store while 431 do not.
        Get<WalletRecord>().GreenEssence = {70, 0};
        tables.Rows["ItemTable_Currency"] = R"([{"Key":"GreenEssence"},{"Key":"Crystal"},{"Key":"BlockPiece"}])";
        tables.Rows["ItemTable_SeasonCurrency"] = R"([{"Key":"BlockMileage_1"}])";
        tables.Rows["ItemTable_Block"] = R"([{"Key":1},{"Key":2}])";
        return Get<NotEnoughOpener>();
    }
};

// Goes through each kind of currency once. The season currency has 7 of 10, so 3 are missing; the
// wallet holds 3 crystals, so 1003 needed leaves 1,000, which also shows the separator in large
// amounts.
TEST_F(PromptsTest, SayWhatIsMissing) {
    const SeasonCurrencyKey season("BlockMileage_1");
    Get<SeasonCurrencyRecordSet>().Set(season, 7);
    const struct {
        Price price;
        std::string text, missing, sound;
    } cases[] = {
        {{ItemCurrencyType::GreenEssence, 100}, "NotEnoughGreenEssenceDesc", "30", "alert_not_enough_coin "},
        {{ItemCurrencyType::FreeCrystal, 1003}, "NotEnoughCrystal_Desc", "1,000", "alert_negative_general "},
        {{ItemCurrencyType::BlockPiece, 12}, "NotEnoughBlockPiece_Desc", "12", "alert_negative_general "},
        {{ItemCurrencyType::TourToken, 1}, "NotEnoughTourToken_Desc", "", "alert_negative_general "},
        {{ItemCurrencyType::CostumeMileage, 1}, "NotEnoughCostumeMileage", "", ""},
        {{season, 10}, "NotEnoughSeasonCurrency_Desc", "3", ""},
    };
    // An empty amount means that the popup names none, and an empty sound that the opener plays
    // none.
    for (const auto& [price, text, missing, sound] : cases) {
        EXPECT_TRUE(opener.CheckAndAlertNotEnough(price)) << text;
        Frames(6);
        EXPECT_TRUE(Find(text)) << text;
        EXPECT_TRUE(missing.empty() || Find(missing)) << text;
        EXPECT_EQ(sound, ways.TakeJournal()) << text;
        // The notice for CostumeMileage is no popup, so there may be nothing to go back from.
        if (Get<Framework::PopupStack>().Count() > 0) PressBack();
        Frames(2);
    }
    // Exactly what the wallet holds is enough.
    EXPECT_FALSE(opener.CheckAndAlertNotEnough(Price(ItemCurrencyType::GreenEssence, 70)));
    // A currency without a case throws instead of passing as affordable.
    EXPECT_THROW(opener.CheckAndAlertNotEnough(Price(ItemCurrencyType::PaidCrystal, 1)), ArgumentOutOfRangeException);
}

// Checks how several prices work together: an empty group passes, and one price of 40 is covered
// by the 70 in the wallet.
TEST_F(PromptsTest, LookAtAllPrices) {
    const RewardPair cheap(ItemCurrencyType::GreenEssence, 40);
    const RewardPair seed(FunctionalItemKey(7), 100);
    EXPECT_FALSE(opener.CheckAndAlertNotEnough(RewardGroup()));
    // The seed is no currency and comes second, so it is passed over although 100 are asked for.
    EXPECT_FALSE(opener.CheckAndAlertNotEnough(RewardGroup({cheap, seed})));
    // Each 40 alone would pass, but together they are 80 and 10 are missing.
    EXPECT_TRUE(opener.CheckAndAlertNotEnough(RewardGroup({cheap, cheap})));
    // The first price passes, so the check must go on to the second: 4 crystals are needed and 3
    // are there.
    EXPECT_TRUE(opener.CheckAndAlertNotEnough(RewardGroup({cheap, {ItemCurrencyType::Crystal, 4}})));
    // One popup for each of the two groups that fell short, and none for the two that passed.
    EXPECT_EQ(2, Get<Framework::PopupStack>().Count());
}

TEST_F(PromptsTest, LeadToTheShopUnlessItIsLocked) {
    // The generic parameter picks the overload, so one lambda serves plain and season currencies.
    // The task is held while the button is tapped, and its result is read only afterwards.
    const auto ask = [this](auto what) {
        const Task<bool> answer = opener.PromptGotoCashShopAsync(what, 5);
        Frames(4);
        Tap("GoToCashShop");
        return answer.GetResult();
    };
    EXPECT_TRUE(ask(CurrencyType::Crystal));
    EXPECT_TRUE(ask(SeasonCurrencyKey("BlockMileage_1")));
    // The two currencies take different ways: Crystal goes through the guide service, the season
    // currency opens the cash shop directly.
    EXPECT_EQ("guide shop ", ways.TakeJournal());
    ways.IsShopLocked = true;
    // Nothing has been tapped yet, but the answer is there: with the shop locked the prompt
    // doesn't wait for the popup.
    EXPECT_FALSE(opener.PromptGotoCashShopAsync(CurrencyType::Crystal, 5).GetResult());
    Frames(4);
    EXPECT_FALSE(Find("GoToCashShop"));
    Tap("OK");
    EXPECT_EQ(0, Get<Framework::PopupStack>().Count());
    // A currency without a way to the shop fails through the task instead of opening a popup.
    EXPECT_THROW(opener.PromptGotoCashShopAsync(CurrencyType::TourToken, 1).GetResult(), ArgumentOutOfRangeException);
}

// The limit lies at 500: 70 owned and 430 more just fit, and one more is refused.
TEST_F(PromptsTest, KnowWhenTheStoreIsFull) {
    const RewardGroup blocks(BlockKey(1), 1000);
    // A thousand blocks don't count, since this check looks at GreenEssence alone.
    EXPECT_FALSE(opener.CheckAndAlertNotEnoughStorage(blocks));
    EXPECT_FALSE(opener.CheckAndAlertNotEnoughToReceiveReward(RewardGroup(ItemCurrencyType::GreenEssence, 430), false));
    EXPECT_TRUE(opener.CheckAndAlertNotEnoughToReceiveReward(RewardGroup(ItemCurrencyType::GreenEssence, 431), false));
    Frames(4);
    EXPECT_TRUE(Find("GreenEssenceStorageFull_Desc"));
    EXPECT_EQ("alert_overcapacity_coin ", ways.TakeJournal());
    Tap("OK");
    EXPECT_EQ(0, Get<Framework::PopupStack>().Count());
}

// Three items are added to one popup by two different calls, and each has an amount of its own so
// that a missing one can be told by its number.
TEST_F(PromptsTest, ShowItemsAsSoonAsTheyAreLoaded) {
    const Framework::CommonPopupBuilder popup = Get<CommonPopupOpener>().Open("Needed");
    CommonPopupBuilderExtension::ShowImage(popup, {{BlockKey(1), 11}, {BlockKey(2), 12}}, container);
    CommonPopupBuilderExtension::ShowItem(popup, FunctionalItemKey(7), 13, container);
    // A second popup that opens and closes at once must not keep the first from showing its items.
    Get<CommonPopupOpener>().Open("Closed at once").Popup().ClosePopup();
    Frames(6);
    for (const char* amount : {"11", "12", "13"}) EXPECT_TRUE(Find(amount)) << amount;
}

// Follows a new name through its checks in order: rules the view knows itself, then the server,
// then the price. The journal shows how far each name got.
TEST_F(PromptsTest, AskForNewNames) {
    auto& view = AddWidget<UINameChangeInputPopupPresenter>("Rename");
    view.OnConfirm.AddListener([this](std::string name) { ways.Journal += "new:" + name; });
    view.LoadContents(InputWeightValidator::NickNameValidator, "Mira", Framework::CharacterCategoryPreset::NickName);
    view.SetPrice(Price(ItemCurrencyType::Crystal, 3));
    // Enters a name, confirms, and gives back what was written on the way. An empty string means
    // that neither the server nor the listener was reached.
    const auto enter = [&](const std::string& name) {
        view.GetComponentInChildren<Framework::UIInputPopup>()->SetInputText(name);
        // On so small a screen the last notice lies over the button until it has gone.
        Frames(35);
        Tap("Confirm");
        return ways.TakeJournal();
    };
    EXPECT_EQ("", enter("M"));
    // The view was loaded with this name, so it is turned down as unchanged without asking the
    // server.
    EXPECT_EQ("", enter("Mira"));
    EXPECT_TRUE(Find("ChangeNameFailed_SameName"));
    // The server is asked but refuses, so the listener gets no name and the notice marks the
    // offending word.
    EXPECT_EQ("ask:Rude ", enter("Rude"));
    EXPECT_TRUE(Find("<color=#E47746>Rude</color>"));
    // Passes all checks: the price of 3 is exactly what the wallet holds.
    EXPECT_EQ("ask:Mila new:Mila", enter("Mila"));

    view.SetPrice(Price(ItemCurrencyType::Crystal, 10));
    // The server still accepts the name, but 10 are needed and 3 are there. The listener is not
    // called, and the popup shows the missing 7.
    EXPECT_EQ("ask:Mila ", enter("Mila"));
    EXPECT_TRUE(Find("7"));
    Tap("GoToCashShop");
    EXPECT_EQ("guide ", ways.TakeJournal());

    // With the shop locked the shortfall is still told, but OK is the only way out.
    ways.IsShopLocked = true;
    EXPECT_EQ("ask:Mila ", enter("Mila"));
    EXPECT_TRUE(Find("7"));
    EXPECT_FALSE(Find("GoToCashShop"));
    Tap("OK");
    EXPECT_EQ(0, Get<Framework::PopupStack>().Count());
}

// The rename popup closes while the question about the shop is still open. The question must stay
// usable and lead on without the view that started it.
TEST_F(PromptsTest, LeadToTheShopWhenThePopupThatAskedHasGone) {
    using View = UINameChangeInputPopupPresenter;
    const ScreenEntry entry{"Rename", ScreenKind::Popup, &ComponentClass::Of<View>(), {}};
    const BuiltScreen built = BuildScreen(entry, [](std::string_view, const WantedObject&) { return nullptr; });
    const Handle popup = Get<Framework::PopupStack>().Open(built.Root);
    // Valid only while the popup lives. After the frames below it is gone, and this reference must
    // not be used any more.
    auto& view = *popup->GetComponent<View>();
    view.LoadContents(InputWeightValidator::NickNameValidator, "Mira", Framework::CharacterCategoryPreset::NickName);
    view.SetPrice(Price(ItemCurrencyType::Crystal, 10));
    view.GetComponentInChildren<Framework::UIInputPopup>()->SetInputText("Mila");
    view.OnClickConfirmButton();
    Frames(20);
    // The handle turns false once its popup is gone, which proves that the tap below works without
    // it.
    EXPECT_FALSE(popup);
    EXPECT_TRUE(Find("7"));
    Tap("GoToCashShop");
    EXPECT_EQ("ask:Mila guide ", ways.TakeJournal());
    // The built screen is this test's own and does not go with the popup that was opened from it.
    DestroyImmediate(&built.Root);
}

// Sends one failure of each sort through the opener and looks for the texts it should bring up.
TEST_F(PromptsTest, ExplainWhyARequestHasFailed) {
    struct : ILocalization {
        NimbLanguage CurrentLanguage() const override { return NimbLanguage::En; }
        NimbLanguage FallbackLanguage() const override { return NimbLanguage::En; }
        std::string GetLocalizedValue(const TextKey& key) const override {
            // Only this key gets a pattern with a place for the number, so that "Error 10014"
            // shows that the number was filled in. Other keys come back as their own text.
            return key == ErrorTextKeys::ServerRequestFailedWithErrorCodeDesc ? "Error {0}" : key.Text();
        }
    } embedded;
    const RegisterLocalization english(embedded);
    // Made by hand and not by the container, so the test can dispose of it below.
    ServerErrorCodePopupOpener errors(Get<Framework::SystemPopupOpener>(), ways, texts);
    const Guid request = Guid::Parse("0123abcd-4567-89ab-cdef-0123456789ab");
    const auto failure = [](const std::string& code) {
        return std::make_exception_ptr(RpcException(StatusCode::Unknown, code));
    };
    const struct {
        std::exception_ptr error;
        std::vector<std::string> shown;
    } cases[] = {
        {std::make_exception_ptr(Exception("gone")), {"$client.Error.ServerRequestFailedDisconnectDesc"}},
        {failure("SVR_ERROR_10014_AUTHENTICATION_EXPIRED"), {"AuthenticationExpired"}},
        {failure("SVR_ERROR_10013_ALL_USERS_KICKED"), {"Notice", "$client.Corvish.AskMaintenanceMessage"}},
        {failure("SVR_ERROR_50003_NOT_EXIST_USER"), {"MessageQuitGameAccountNoExistUser"}},
        {failure("svr_error_10014_authentication_expired"), {"Error 10014", "0123abcd-4567"}},
        {failure("UNAVAILABLE"), {"$client.Error.ServerRequestFailed", "0123abcd-4567"}},
    };
    for (const auto& [error, shown] : cases) {
        // The task is kept because it must complete only when the popup is closed, which is
        // checked after the tap.
        const Task<> told = errors.OpenAsync(error, request);
        Frames(4);
        for (const std::string& text : shown) EXPECT_TRUE(Find(text)) << text;
        EXPECT_EQ("alert_negative_general ", ways.TakeJournal());
        Tap("OK");
        EXPECT_TRUE(told.IsCompleted());
    }
    errors.Dispose();
    // A null error takes the general path, and that path must throw as well once the opener is
    // disposed.
    EXPECT_THROW(errors.OpenAsync(nullptr, request).GetResult(), OperationCancelledException);
}

}
