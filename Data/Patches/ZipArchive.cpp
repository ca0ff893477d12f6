/*
 * Unpacks a ZIP archive into a folder by means of libzip, in the order of its entries. ExtractZip
 * checks the name and kind of an entry before writing it. A failure ends the work with an
 * exception and leaves the entries before it on disk, for the caller to delete.
 */
#include "Data/Patches/ZipArchive.h"

#include <sys/stat.h>
#include <zip.h>

#include <array>
#include <memory>

#include "Data/Patches/DataFolder.h"
#include "Engine/Core/Errors.h"
#include "Engine/Platform/FileWriting.h"

namespace Nimb::Data {

namespace {

struct CloseZip {
    // The archive is only read, so it is closed without writing anything back.
    void operator()(zip_t* zip) const { zip_discard(zip); }
    void operator()(zip_file_t* file) const { zip_fclose(file); }
};
using Zip = std::unique_ptr<zip_t, CloseZip>;
using ZipFile = std::unique_ptr<zip_file_t, CloseZip>;

Zip OpenZip(const std::filesystem::path& archive) {
    int code = 0;
    if (Zip zip{zip_open(archive.c_str(), ZIP_RDONLY, &code)}) return zip;
    zip_error_t error;
    zip_error_init_with_code(&error, code);
    // Copied, because zip_error_fini frees the text.
    const std::string reason = zip_error_strerror(&error);
    zip_error_fini(&error);
    throw IoException("Cannot open " + archive.string() + ": " + reason);
}

bool IsPlain(zip_t& zip, zip_uint64_t index) {
    zip_uint8_t system = 0;
    zip_uint32_t attributes = 0;
    zip_file_get_external_attributes(&zip, index, 0, &system, &attributes);
    // The upper 16 bits hold the Unix mode. A link, 0120777, is refused; 0 means that no kind was
    // given.
    const mode_t kind = attributes >> 16 & S_IFMT;
    return system != ZIP_OPSYS_UNIX || kind == 0 || kind == S_IFREG || kind == S_IFDIR;
}

void ExtractFile(zip_t& zip, zip_uint64_t index, const std::filesystem::path& target) {
    const ZipFile file(zip_fopen_index(&zip, index, 0));
    if (!file) throw IoException("Cannot unzip " + target.string() + ": " + zip_strerror(&zip));
    std::string content;
    std::array<char, 65536> buffer;
    zip_int64_t count = 0;
    while ((count = zip_fread(file.get(), buffer.data(), buffer.size())) > 0) {
        content.append(buffer.data(), static_cast<std::size_t>(count));
    }
    // Nothing has been written for this entry yet, as its content is gathered in memory first.
    if (count < 0) throw IoException("Cannot unzip " + target.string() + ": " + zip_file_strerror(file.get()));
    // After a power cut the data counts as whole, so each file must be on the disk before.
    ReplaceFile(target, content);
}

}

void ExtractZip(const std::filesystem::path& archive, const std::filesystem::path& folder) {
    const Zip zip = OpenZip(archive);
    const auto count = static_cast<zip_uint64_t>(zip_get_num_entries(zip.get(), 0));
    for (zip_uint64_t i = 0; i < count; ++i) {
        const char* name = zip_get_name(zip.get(), i, 0);
        if (!name || !IsInnerPath(name) || !IsPlain(*zip, i)) throw IoException("An archive leads out of its folder.");
        const std::filesystem::path target = folder / name;
        std::filesystem::create_directories(target.parent_path());
        // A name such as "B/" has no filename; its folder was made by the line above.
        if (target.has_filename()) ExtractFile(*zip, i, target);
    }
}

}
