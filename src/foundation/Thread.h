#pragma once

/// How a slice of work ends: the task has more to do, or it is over.
enum class Slice { Yielded, Finished };

class IRunnable
{
public:
    virtual ~IRunnable() = default;
    /// One slice of work, short enough for a frame.
    virtual Slice run() = 0;
};

/// A cooperative task: long work that runs in slices between the frames of the one event loop. Its priority is also its
/// period in milliseconds; an urgent one runs on every frame.
class Thread : public IRunnable
{
public:
    // clang-format off
    enum Priority {
        URGENT_PRIORITY = 150,
        HIGH_PRIORITY, HIGH_PRIORITY1, HIGH_PRIORITY2, HIGH_PRIORITY3, HIGH_PRIORITY4, HIGH_PRIORITY5,
        HIGH_PRIORITY6, HIGH_PRIORITY7, HIGH_PRIORITY8, HIGH_PRIORITY9,
        NORMAL_PRIORITY = 600, NORMAL_PRIORITY1, NORMAL_PRIORITY2, NORMAL_PRIORITY3, NORMAL_PRIORITY4,
        NORMAL_PRIORITY5, NORMAL_PRIORITY6, NORMAL_PRIORITY7, NORMAL_PRIORITY8, NORMAL_PRIORITY9,
        LOW_PRIORITY = 1200, LOW_PRIORITY1, LOW_PRIORITY2, LOW_PRIORITY3, LOW_PRIORITY4, LOW_PRIORITY5,
        LOW_PRIORITY6, LOW_PRIORITY7, LOW_PRIORITY8, LOW_PRIORITY9,
        NO_PRIORITY = 10000, ///< runs only while others keep the frames coming
    };
    // clang-format on

    explicit Thread(IRunnable *runnable = nullptr, int priority = NORMAL_PRIORITY);
    ~Thread() override;
    Thread(const Thread &) = delete;
    Thread &operator=(const Thread &) = delete;

    /// A task that is already scheduled stays as it is.
    void start();
    void stop();

    /// Tasks without a runnable do their work here.
    Slice run() override;
    /// What a slice returns that wants to go on at its next turn.
    static Slice yield() { return Slice::Yielded; }
    /// True while no time has passed since the task's last turn.
    static bool isFirstRun(const IRunnable *runnable);

    IRunnable *runnable() const { return m_runnable; }
    int priority() const { return m_priority; }
    /// Counts from the next start on.
    void setPriority(int priority) { m_priority = priority; }

private:
    IRunnable *const m_runnable;
    int m_priority;
};
