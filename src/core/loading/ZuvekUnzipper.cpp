/*
 * Unpacks a zip archive in a coroutine, so that a large one is spread over many frames. Unzip
 * starts UnzipRoutine on the shared component; for each entry the routine works out the target
 * path, makes the folder and copies the data through one reused buffer. Only when all entries are
 * through is the archive deleted and onUnzipComplete raised; the early exits skip both.
 */
#include "core/loading/ZuvekUnzipper.h"

#include "core/pause/BehaviourExtensions.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/platform/Files.h"
#include "engine/platform/Zip.h"
#include "engine/scene/Scene.h"

#include <filesystem>
#include <fstream>

using namespace Engine;

static Static<Ref<ZuvekUnzipper>> s_Instance;

// Judges the folders inside the target only: that one may itself lie below a hidden folder.
static bool IsInHiddenFolder(std::string_view path, std::string_view target) {
    // Works on the part behind the target and leaves out the last name: "/d/Pack/.git/x" under
    // "/d/Pack" gives "/.git", which is hidden, while "/d/Pack/.x" gives an empty text and is
    // kept.
    path.remove_prefix(target.size());
    return path.substr(0, path.rfind('/')).find("/.") != std::string_view::npos;
}

ZuvekUnzipper& ZuvekUnzipper::Instance() {
    // Relies on OnCreated to fill s_Instance while the component is being added; the next line
    // dereferences it.
    if (!*s_Instance) SceneObject::Create("ZuvekUnzipper").AddComponent<ZuvekUnzipper>();
    return **s_Instance;
}

Event<const std::string&, const std::string&>& ZuvekUnzipper::onUnzipComplete() {
    static Static<Event<const std::string&, const std::string&>> event;
    return *event;
}

void ZuvekUnzipper::OnCreated() {
    if (*s_Instance) {
        Log::Error("-- Cannot create more than 1 instance of ZuvekUnzipper");
        return;
    }
    *s_Instance = this;
    Scenes::KeepAcrossLoads(GetObject());
}

void ZuvekUnzipper::OnDestroyed() {
    // A surplus instance was never stored, so its end must not clear the real one or its
    // listeners.
    if (*s_Instance != this) return;
    *s_Instance = nullptr;
    onUnzipComplete().Clear();
}

bool ZuvekUnzipper::IsZipFile(const std::string& filePath) {
    // The zeros make a missing file, or one shorter than two bytes, fail the test.
    char start[2] = {};
    std::ifstream(filePath, std::ios::binary).read(start, 2);
    return start[0] == 'P' && start[1] == 'K';
}

void ZuvekUnzipper::Unzip(std::string filePath, std::string id) {
    // Not pausable: unpacking goes on while the game is paused.
    BehaviourExtensions::StartStoppableRoutine(*this, UnzipRoutine(std::move(filePath), std::move(id)), false);
}

// Both texts are taken by value because the coroutine outlives the call that started it.
Routine ZuvekUnzipper::UnzipRoutine(std::string filePath, std::string id) {
    const std::filesystem::path archive(filePath);
    const std::string name = archive.stem().string();
    const std::string folder = (archive.parent_path() / name).string();
    auto zip = ZipReader::Open(filePath);
    if (!zip || !Files::MakeFolder(folder)) co_return;

    std::vector<char> buffer(m_DataWriteBufferSize);
    while (zip->Next()) {
        co_await NextFrame();
        std::string entry = zip->Name();
        // In "Pack.zip" the entry "Pack/a.txt" becomes "a.txt", which avoids a second "Pack"
        // inside the folder.
        if (entry.starts_with(name + '/')) entry.erase(0, name.size() + 1);
        const auto target = Files::Join(folder, entry);
        if (!target) {
            Log::Error("{0}: the entry '{1}' leads out of the archive's own folder.", filePath, zip->Name());
            co_return;
        }
        // A folder gets a closing slash so that its own name is judged too, not just its parents.
        if (IsInHiddenFolder(zip->IsFolder() ? *target + '/' : *target, folder)) continue;
        if (!Files::MakeFolder(zip->IsFolder() ? *target : std::filesystem::path(*target).parent_path().string()))
            co_return;
        if (zip->IsFolder()) continue;

        std::ofstream file(*target, std::ios::binary);
        int writesLeft = m_NumTimesToWriteBeforeYielding;
        long count;
        while ((count = zip->Read(buffer.data(), buffer.size())) > 0) {
            // With 4, four chunks are written, then the fifth waits for the next frame before it
            // is written.
            if (--writesLeft < 0) {
                co_await NextFrame();
                writesLeft = m_NumTimesToWriteBeforeYielding;
            }
            file.write(buffer.data(), count);
        }
        file.close();
        // A negative count is a failed read, zero the normal end. The file is closed first so that
        // an error in the last flush shows here as well.
        if (count < 0 || !file) {
            Log::Error("{0}: '{1}' can't be unpacked.", filePath, zip->Name());
            co_return;
        }
    }
    // Lets go of the archive before it is deleted; some platforms refuse to delete an open file.
    zip.reset();
    Files::DeleteTree(folder + "/__MACOSX");
    if (Files::Delete(filePath)) onUnzipComplete().Raise(filePath, id);
}
