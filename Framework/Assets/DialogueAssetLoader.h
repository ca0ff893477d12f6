#pragma once

#include "Data/Structures/StoryLocator.h"
#include "Framework/Assets/TypedAssetBundles.h"

namespace Nimb::Framework {

// A dialogue on its way. The theme is null when there is none of that name.
struct DialogueAssetDependency {
    std::string StoryName;
    Task<std::unique_ptr<Story>> StoryLoadTask;
    Task<SceneObject*> ThemeLoadTask;
    // The story only says that there is none.
    bool IsMissing = false;
};

class DialogueAssetLoader : public Object {
public:
    DialogueAssetLoader(const DialoguePlayerAssetBundle& assetBundle,
                        const Named<StoryLocator, "DialogueLocator">& storyLocator)
        : _assetBundle(assetBundle), _storyLocator(*storyLocator) {}

    bool HasStory(const std::string& storyName) const { return _storyLocator.TryLocate(storyName).has_value(); }
    Task<std::unique_ptr<Story>> LoadStoryAsync(const std::string& storyName) const {
        return _storyLocator.LoadWithStoryNameAsync(storyName);
    }
    Task<SceneObject*> LoadThemeAsync(const std::string& themeName) const { return _assetBundle.LoadAsync(themeName); }
    // Both at once.
    DialogueAssetDependency LoadDependency(const std::string& storyName, const std::string& themeName) const {
        return {storyName, LoadStoryAsync(storyName), LoadThemeAsync(themeName), !HasStory(storyName)};
    }

private:
    const DialoguePlayerAssetBundle& _assetBundle;
    const StoryLocator& _storyLocator;
};

}
