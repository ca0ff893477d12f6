/*
 * Presents one set of Pipos as a clickable cell. LoadContents receives the info of the set
 * together with the callback for a click, and HandleOnClick hands the tap straight to that
 * callback. The subscription in _status lasts as long as the component and is given up in
 * OnDestroy.
 */
#pragma once

#include <functional>

#include "Base/Time/Fwd.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Features/Collections/Fwd.h"

namespace Nimb::Data {
struct PipoCollectionInfo;
}

namespace Nimb::Game {

class PipoCollectionBookPanelServant;
class PipoCollectionBookService;

// A set of Pipos among the others.
class UIPipoCollectionBookCellPresenter : public Component {
public:
    void LoadContents(const Data::PipoCollectionInfo& info, std::function<void()> onClick);
    void UpdateRewardStatus();
    // Calling an empty std::function throws std::bad_function_call, so a callback has to be in
    // place before a tap can arrive.
    void HandleOnClick() { _onClick(); }

    void OnStart() override;
    void OnDestroy() override { _status.Dispose(); }
    static void Describe(ComponentRecord<UIPipoCollectionBookCellPresenter>& record);

private:
    enum class Progress { Begun, CanReceive, Received, Nothing };
    Progress GetProgress() const;

    // Its states: one that stays, and one of a season.
    Handle<Framework::SimpleFSMController> _seasonalFSMController;
    Handle<Framework::UIElementImageAsync> _seasonalBackgroundImage, _basicBackgroundImage, _titleImage;
    Handle<UIText> _titleText, _progressText;
    Handle<Framework::SimpleFSMController> _progressFSMController;
    Handle<SceneObject> _labelGO, _newDotGO, _greenDotGO;
    const TextRepo* _textRepo = nullptr;
    const PipoCollectionBookService* _pipoCollectionBookService = nullptr;
    const SeasonTable* _seasonTable = nullptr;
    const IClock* _clock = nullptr;
    PipoCollectionBookPanelServant* _pipoCollectionBookPanelServant = nullptr;

    // Borrowed and null at first; the info has to outlive the cell's use of it.
    const Data::PipoCollectionInfo* _currentInfo = nullptr;
    std::function<void()> _onClick;
    Subscription _status;
};

}
