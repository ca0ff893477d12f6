#pragma once

#include <string>
#include <vector>

#include "Base/Types/Amounts.h"
#include "Data/Texts/TextKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Engine/Tweens/Ease.h"
#include "Features/Showcase/Rating/Result/UICityRatingVoteCellPresenter.h"

namespace Nimb::Game {

// The villages of a round with their scores. After a moment the best ones come to the middle. From here the player goes
// home, to where the next round begins.
class UICityRatingResultPanelPresenter : public Component {
public:
    void LoadContents(const CityRatingRecommendListRecord& record, const std::vector<CityRatingProfileModel>& profiles);
    // Called by the panel's entrance.
    void HandleReorderCells();
    void HandleOnClickButton();
    // Throws an ArgumentOutOfRangeException for a number of villages that no round has.
    static TextKey GetResultTextKey(CityRatingScore maxScore, int maxScoreCityCount);

    void OnAwake() override;
    void OnDestroy() override { _flow.Dispose(); }
    static void Describe(ComponentRecord<UICityRatingResultPanelPresenter>& record);

private:
    void MoveToMiddle(const std::vector<UICityRatingVoteCellPresenter*>& winners) const;
    Task<> CompleteAsync();
    Task<> PlayExitAsync() const;
    Task<> ReturnAsync();

    std::vector<Handle<UICityRatingVoteCellPresenter>> _cells;
    Handle<Animator> _animator;
    std::string _buttonClickedTriggerName;
    float _cellsReorderTweenDuration = 0.5f;
    Ease _cellsReorderTweenCurve = Ease::InOutCubic;
    Handle<SceneObject> _confettiRootGO;
    Handle<UIText> _resultText;
    CityRatingPanelOpener* _cityRatingPanelOpener = nullptr;
    CityRatingGoToService* _cityRatingGoToService = nullptr;
    const TextRepo* _textRepo = nullptr;
    InterruptionLock* _interruptionLock = nullptr;
    const GameModeManager* _gameModeManager = nullptr;
    PreferenceCollection* _preference = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;

    std::vector<CityRatingScore> _scores;
    OneFlow _completing;
    // Nothing comes between the player and his result.
    Subscription _flow;
};

}
