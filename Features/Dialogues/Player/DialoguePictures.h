#pragma once

#include <string>
#include <vector>

#include "Engine/Objects/Transform.h"
#include "Engine/Tasks/Task.h"

// What stories show besides people and their words. Images and videos are named by their addresses.
namespace Nimb::Game {

using namespace Engine;

// Services of the scene. Each makes what it shows under the parent.
struct IChoiceManager {
    virtual ~IChoiceManager() = default;
    // Gives the place of the answer that the player chooses.
    virtual Task<int> PromptAsync(std::vector<std::string> choices, Transform& parent) = 0;
};

struct IImageBoxManager {
    virtual ~IImageBoxManager() = default;
    // Until the player taps the image.
    virtual Task<> PromptAsync(std::string address, Transform& parent) = 0;
};

struct IFullImageManager {
    virtual ~IFullImageManager() = default;
    // Until the player taps the image, which stays.
    virtual Task<> ShowAsync(std::string address, Transform& parent) = 0;
    virtual void Close() = 0;
};

// Components of the screen.
struct IDialogueImage {
    virtual ~IDialogueImage() = default;
    virtual void ShowImage(const std::string& address) = 0;
    virtual void HideImage() = 0;
};

struct IDialogueVideo {
    virtual ~IDialogueVideo() = default;
    virtual void Play(const std::string& address) = 0;
    // At once when none plays.
    virtual Task<> WaitForEnd() = 0;
    // Stops and hides it.
    virtual void Clear() = 0;
};

}
