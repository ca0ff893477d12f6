#pragma once

#include "Engine/Interface/UIImage.h"
#include "Features/Dialogues/Player/DialoguePictures.h"

namespace Nimb::Game {

// An image that comes and goes while the dialogue goes on. Hidden at first.
class UIDialogueImage : public Component, public IDialogueImage {
public:
    // Of several images only the last one counts.
    void ShowImage(const std::string& address) override { ShowImageAsync(address); }
    void HideImage() override;

    void OnAwake() override { HideImage(); }
    static void Describe(ComponentRecord<UIDialogueImage>& record);

private:
    Task<> ShowImageAsync(std::string address);
    // As much of the image as needed lies beyond the edges.
    void CoverParent(const Sprite& sprite);

    Handle<UIImage> _image;
    bool _coversParent = false;
    int _version = 0;
};

}
