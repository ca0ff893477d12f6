#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Engine/Timelines/Director.h"
#include "Features/PlaySquare/Registration/PlayMapRegisterPopupServant.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"

namespace Nimb::Data {
struct MultiPlaySettings;
}
namespace Nimb::Framework {
class UICommonTooltipOpener;
class UIValidateInputFieldBehaviour;
struct IPopupExit;
}
namespace Nimb::Model {
struct RecordCollection;
}

namespace Nimb::Game {

class CommonPopupOpener;
class PlayMapCreator;
class SharePlayMapPopupOpener;
class UICreatorLicensePresenter;

// Why the player is led to the editor's settings.
enum class GoToEditorWorldSettingSource { EditThumbnail, DisabledMapRegister };

// Publishes a map with its name and description, and celebrates that. It needs a picture, which is taken in the editor.
class UIPlayMapRegisterPopupPresenter : public Component {
public:
    using Map = std::shared_ptr<PlayMapInfoRecord>;

    struct Services {
        PlayMapRegisterPopupServant& Servant;
        CommonPopupOpener& Popups;
        Framework::UICommonTooltipOpener& Tooltips;
        SharePlayMapPopupOpener& Sharing;
        const Data::MultiPlaySettings& Settings;
        const Model::RecordCollection& Records;
        const PlayMapCreator& Creator;
    };

    void LoadContents(Map map);
    // As it is when everybody can play it.
    void LoadContentsAsComplete(Map map);

    void HandleOnClickNotExistsThumbnailTooltip();
    void HandleOnClickNotRegisteredThumbnail();
    void HandleOnClickEditButton();
    void HandleOnClickRegisterButton();
    void HandleOnClickGoToPlayButton();
    void HandleOnClickShareDeepLink();
    static void Describe(ComponentRecord<UIPlayMapRegisterPopupPresenter>& record);

private:
    // The states of the main controller.
    enum class State { NoThumbnail, Ready, Published };

    State GetCurrentState() const;
    void Show(Map map);
    void LoadTexts();
    // False when a text is refused, and the player sees why.
    Task<bool> SaveTextsAsync();
    Task<> EditAsync();
    Task<> RegisterAsync();
    Task<> GoToWorldSettingAsync(GoToEditorWorldSettingSource source);
    Task<> PlayRegisterLongTakeAsync();
    void Leave(PlayMapEditorStartOption option);

    Handle<Framework::SimpleFSMController> _mainFSMController;
    Handle<UIPlayMapCellBasePresenter> _cell, _longTakeCell;
    Handle<UIText> _descriptionText;
    Handle<UICreatorLicensePresenter> _creatorLicensePresenter;
    Handle<RectTransform> _thumbnailTooltipParent;
    Handle<Framework::UIValidateInputFieldBehaviour> _roomNameInputField, _roomDescInputField;
    Handle<Director> _registerLongTake;
    const Services* _services = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    Map _playMapInfoRecord;
    bool _published = false;
    OneFlow _flow;
};

}
