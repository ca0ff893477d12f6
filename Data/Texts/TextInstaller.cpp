/*
 * Binds the given repo itself, then the duration formatter by its own type and the text formatter
 * by the interfaces it lists.
 */
#include "Data/Texts/TextInstaller.h"

#include "Data/Texts/TextFormatter.h"
#include "Data/Texts/TextRepo.h"
#include "Data/Texts/TimeSpanFormatter.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

void TextInstaller::InstallBindings(Container& container, TextRepo& textRepo) {
    container.BindSingle(textRepo);
    container.BindSingle<TimeSpanFormatter>();
    container.BindInterfacesSingle<TextFormatter>();
}

}
