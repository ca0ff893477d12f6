#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

class UIPipoFullImageRenderPresenter;

// The player's own Pipo beside the ranking, in the pose that he chooses.
class UILeaderboardMypoPresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UILeaderboardMypoPresenter>& record);

private:
    void HandleOnSelectPose(const std::string& pose) const;

    Handle<UIPipoFullImageRenderPresenter> _pipo;
    // For the button with the poses.
    Handle<Transform> _poses;
    Later<const MypoRecord> _mypoRecord;
    Later<const PipoAppearanceServiceCollection> _pipoAppearanceServiceCollection;
    Container* _container = nullptr;
    Subscription _selection;
};

}
