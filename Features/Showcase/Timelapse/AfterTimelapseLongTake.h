#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

// The end of a film: who has built it, and a code that leads there.
class AfterTimelapseLongTake : public Component {
public:
    void Setup(const UserInfoRecord& user, const std::string& link);
    // Stands in the film until the task ends.
    Task<> PlayAsync(RenderTexture& film);
    static void Describe(ComponentRecord<AfterTimelapseLongTake>& record);

private:
    Handle<RenderUIIntoTextureBehaviour> _camera;
    Handle<UIMypoProfileImageWithNamePresenter> _user;
    Handle<UIText> _nameTag;
    Handle<QRCodeImage> _qrCode;
};

}
