/*
 * Declares the panel that shows the current round's villages in a carousel, together with the
 * rewards and the time left. The handles and the timings are set from outside through Describe,
 * the services are injected, and LoadContents brings the round itself. What is shown comes from
 * the record at that time, whereas button presses and reward claims read it anew.
 */
#pragma once

#include <string>
#include <vector>

#include "Base/Types/CityKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Showcase/Fwd.h"
#include "Features/Showcase/Rating/Panel/UICityRatingRewardCellPresenter.h"
#include "Model/Records/Cities/CityRatingProfileModel.h"

namespace Nimb::Game {

// Where rounds begin: the villages of the next one, which pass by again and again, and what each round brings.
class UICityRatingPanelPresenter : public Component {
public:
    // The list stays the game's own and changes with it.
    void LoadContents(CityRatingGroupGuid cityRatingGroupGuid, std::vector<CityRatingProfileModel> profileModels,
                      const CityRatingRecommendListRecord& record);
    void CityRatingButton();
    // Also called by OnUpdate when the cycle is over. The index isn't wrapped here;
    // OnGetItemByIndex and ShowDot do that.
    void NextVillageButton() { SetSnapItemByIndex(_curVillageIndex + 1); }
    void PrevVillageButton() { SetSnapItemByIndex(_curVillageIndex - 1); }

    void OnAwake() override;
    void OnUpdate() override;
    // The handlers subscribed in OnAwake hold this panel's address and mustn't be called after it
    // is gone.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UICityRatingPanelPresenter>& record);

private:
    using BubbleState = UICityRatingRewardCellPresenter::BubbleState;

    void ShowRewards();
    // Expects a round counted from 1, as the reward cells show them, and a record that has been
    // loaded.
    BubbleState StateOf(int round) const;
    void ShowRound() const;
    void ShowTimeLeft() const;

    ListViewItem* OnGetItemByIndex(int index);
    void SetSnapItemByIndex(int index);
    void ShowDot() const;

    Task<> ReceiveRewardAsync();
    // Takes cell indices, with last left out.
    Task<> StampAsync(int first, int last);

    Handle<Framework::UIElementTimer> _uiElementTimer;
    // The first round comes first.
    std::vector<Handle<UICityRatingRewardCellPresenter>> _rewardCells;
    Handle<UIText> _curRound, _roundCompleteText, _curRoundProgressText;
    Handle<ListView> _carousel;
    // One controller each for the dots, the state of the whole rating, the time left and the start
    // button.
    Handle<Framework::SimpleFSMController> _dotFSMController, _simpleFSMController, _timeFSMController,
        _startButtonFSMController;
    Handle<Framework::UIElementProgressBar> _uiElementProgressBar;
    // By the rounds that are done.
    std::vector<float> _fillAmountByCycle;
    // In seconds.
    float _cycleTime = 4;
    CityRatingGoToService* _cityRatingGoToService = nullptr;
    const CityRatingStampRewardTable* _stampRewardTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    IRewardReceiveFlow* _rewardReceiveFlow = nullptr;
    const Calendar* _calendar = nullptr;
    CityRatingApiService* _cityRatingApiService = nullptr;
    PreferenceCollection* _preference = nullptr;
    Container* _diContainer = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;

    // Names the round the panel was opened for and goes along to the visit.
    CityRatingGroupGuid _cityRatingGroupGuid;
    // Null until LoadContents, which OnUpdate checks. Not owned, so the record must outlive the
    // panel.
    const CityRatingRecommendListRecord* _cityRatingRecommendListRecord = nullptr;
    std::vector<CityRatingProfileModel> _currentRoundProfileModels;
    // Of the endless list.
    int _curVillageIndex = 0;
    // Seconds until the carousel turns by itself; set back to _cycleTime by a load, a button or
    // the end of a drag.
    float _timeToTurn = 0;
    bool _isDragged = false;
    // Holds the running claim, started from the callbacks given to the reward cells.
    OneFlow _receiving;
    Subscriptions _subscriptions;
};

}
