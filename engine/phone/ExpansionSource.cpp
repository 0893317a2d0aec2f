// The phone's classes that find the game's expansion file, and the screen of theirs that fetches it.

#include "engine/phone/ExpansionSource.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/data/Describe.h"
#include "engine/phone/JavaWorker.h"
#include "engine/phone/NativeQuestion.h"
#include "engine/phone/NativeSpinner.h"
#include "engine/phone/PermissionTexts.h"
#include "engine/phone/RegisterWorkers.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/Files.h"
#include "engine/platform/WebRequest.h"

namespace Engine {

namespace {

// RegisterExpansion defines the class under this name and startActivity compares with it, so both
// must go on using the same text.
constexpr const char* DownloaderClass = "com.OBBDownloader.DownloaderActivity";
// 2 GiB, or 2147483648 bytes: the limit when the size isn't known. The cast comes before the shift
// because the result is too large for an int.
constexpr size_t LargestFile = size_t(2) << 30;

// Stands in for the phone's download screen. The game first names its listener, then startActivity
// calls Start; the outcome reaches the listener as "DownloadCompleted" or "DownloadFailed". There
// is one for the whole run, and it holds one request at a time.
class Downloader : public Object {
public:
    void SetListener(std::string object) { m_Listener = std::move(object); }

    // A call while a request is still running does nothing, so the game may ask again without
    // starting a second download into the same file.
    void Start() {
        if (m_Request && !m_Request->IsDone()) return;
        const auto source = Asset::LoadOrMake<ExpansionSource>("Phone/Expansion");
        if (source->m_Address.empty()) return Fail(Reason::FetchingUrl, "no address is set");
        if (!Files::MakeFolder(GetFolder())) return Fail(Reason::Unknown, "it can't be kept");
        // Cancelling drops the request, so that a later Start isn't turned away by the check at
        // its top.
        NativeSpinner::Show(true, [this] {
            m_Request.reset();
            Fail(Reason::Canceled, "it was cancelled");
        });
        // Kept as a member because OnFetched compares with it after this call has returned. At 0
        // the limit below falls back to LargestFile.
        m_Size = size_t(source->m_Size);
        m_Request = std::make_unique<WebRequest>(source->m_Address + GetFileName());
        m_Request->SetTimeLimits(10.0f, 0.0f);
        m_Request->SetSizeLimit(m_Size ? m_Size : LargestFile);
        // The bytes go to a name that ends in ".new". The real name appears only once OnFetched
        // has checked the size, so a partial download can't pass for the whole file.
        m_Request->SaveTo(GetUnfinishedFile());
        m_Request->Send({this, &Downloader::OnFetched});
    }

private:
    // The order matters: Fail sends the number as text, so the game gets "0" for Canceled, "1" for
    // Unknown and "2" for FetchingUrl.
    enum class Reason { Canceled, Unknown, FetchingUrl };

    // With version code 12 and package "application" this gives "main.12.application.obb". The
    // same name is asked of the server and used in the folder.
    static std::string GetFileName() {
        return Text::Format("main.{0}.{1}.obb", SystemInfo::GetApplicationVersionCode(),
                            SystemInfo::GetApplicationPackage());
    }

    static std::string GetFolder() {
        return Folders::External() + "/Android/obb/" + SystemInfo::GetApplicationPackage();
    }
    static std::string GetUnfinishedFile() { return GetFolder() + "/" + GetFileName() + ".new"; }

    void OnFetched(WebRequest& request) {
        if (!request.Error().empty()) return Fail(Reason::FetchingUrl, request.Error());
        // A known size must match exactly: if 1000 bytes are expected and 990 came, the file is
        // deleted and the download fails. With size 0 this check is skipped.
        if (m_Size && request.DownloadedBytes() != m_Size) {
            Files::Delete(GetUnfinishedFile());
            return Fail(Reason::FetchingUrl, Text::Format("it has {0} bytes", request.DownloadedBytes()));
        }
        if (!Files::Move(GetUnfinishedFile(), GetFolder() + "/" + GetFileName()))
            return Fail(Reason::Unknown, "it can't be kept");
        NativeSpinner::Hide();
        JavaWorker::SendMessage(m_Listener, "DownloadCompleted", "");
    }

    // The player reads it first: the game ends when it hears of it.
    void Fail(Reason reason, const std::string& why) {
        NativeSpinner::Hide();
        Log::Warning("The expansion file didn't come: {0}.", why);
        const auto texts = PermissionTexts::ForDevice();
        // The answer takes copies of the listener's name and the reason, so a listener set while
        // the question is open doesn't get this failure.
        NativeQuestion::Ask("", texts->m_DownloadFailed, {"OK"}, false, [listener = m_Listener, reason](int) {
            JavaWorker::SendMessage(listener, "DownloadFailed", Text::From(int(reason)));
        });
    }

    // The name of a scene object, not a pointer to it: JavaWorker::SendMessage looks it up on
    // delivery.
    std::string m_Listener;
    std::unique_ptr<WebRequest> m_Request;
    size_t m_Size = 0; // that the file must have
};
Static<Downloader> s_Downloader;

// Which screen of the phone the game wants to open.
class Intent {
public:
    // The first argument is unused but must be declared, since a worker refuses a call with
    // another number of arguments.
    Intent(JavaObject, std::string className) : m_ClassName(std::move(className)) {}
    std::string GetClassName() { return m_ClassName; }
    void AddFlags(int) {}                      // a desktop has no animation between screens
    void PutExtra(std::string, std::string) {} // nor another screen to return to

private:
    std::string m_ClassName;
};

// An object of the phone that only tells facts.
JavaObject MakeFacts(std::string_view className) {
    // The int is never read. It only makes the object's pointer non-null, because a JavaObject
    // without one counts as none. Calls on it find no methods and go on to the class's static
    // ones.
    return JavaWorker::Get(className).MakeObject(std::make_shared<int>());
}

} // namespace

void ExpansionSource::Describe(Class<ExpansionSource>& type) {
    type.Base<Asset>().Field("address", &ExpansionSource::m_Address).Field("size", &ExpansionSource::m_Size);
}

void RegisterExpansion() {
    JavaWorker::Define(DownloaderClass).Static("InitializeCallBackObject", [](std::string object) {
        s_Downloader->SetListener(object);
    });
    JavaWorker::Define("android.content.Intent")
        .Constructor<Intent, JavaObject, std::string>()
        .Method("getClassName", &Intent::GetClassName)
        .Method("addFlags", &Intent::AddFlags)
        .Method("putExtra", &Intent::PutExtra);
    JavaWorker::Define("android.os.Environment")
        .Static("getExternalStorageState", [] { return std::string("mounted"); })
        .Static("getExternalStorageDirectory", [] { return JavaObject::Create("java.io.File", Folders::External()); });
    // A Java field is defined as a static method without arguments, because JavaTarget::Get reads
    // a field by calling it that way.
    JavaWorker::Define("android.content.pm.PackageInfo").Static("versionCode", &SystemInfo::GetApplicationVersionCode);
    // The arguments are ignored: whichever package is named, the facts are those of this
    // application.
    JavaWorker::Define("android.content.pm.PackageManager").Static("getPackageInfo", [](std::string, int) {
        return MakeFacts("android.content.pm.PackageInfo");
    });
    JavaWorker::Define("java.lang.Class").Static("getName", [] { return std::string("android.app.Activity"); });
    // Extend adds to the worker that is already there, where Define would replace it and lose its
    // other methods. It throws if the activity isn't defined yet, so that must be registered
    // first.
    JavaWorker::Extend("android.app.Activity")
        .Static("getPackageName", &SystemInfo::GetApplicationPackage)
        .Static("getPackageManager", [] { return MakeFacts("android.content.pm.PackageManager"); })
        .Static("getClass", [] { return MakeFacts("java.lang.Class"); })
        .Static("startActivity", [](JavaObject intent) {
            // JavaWorker::Invoke catches this error and throws it again with the names of the
            // method and the class in front.
            if (intent.Call<std::string>("getClassName") != DownloaderClass)
                throw JavaError("The phone has no such screen.");
            s_Downloader->Start();
        });
}

} // namespace Engine
