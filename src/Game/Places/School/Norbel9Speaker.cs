/*
 * Two strands share the flag _isOn. A tap flips it and starts or stops the music along with its
 * particles and the bouncing cone, while a routine begun in Started loops without end, waiting and
 * then playing an announcement. That routine silences the music for the time being but leaves
 * _isOn alone, and reads it again afterwards to decide whether the music resumes.
 */
using System.Collections;

namespace Game;

/// <summary>A loudspeaker that plays music until it is tapped again, and now and then an announcement.</summary>
public sealed class Norbel9Speaker : Component
{
    public ParticleSystem[] particleSystemsMusic = [],
        particleSystemsAnnouncement = [];

    /// <summary>What takes taps. Not during an announcement.</summary>
    public Collider[] speakersColliders = [];

    /// <summary>The cone: it bounces with the music.</summary>
    public Transform animationTransform;

    /// <summary>Its height at the top of a bounce, and at rest.</summary>
    public float twinEndValue = 0.036f,
        twinDefaultYPosition;
    public float twinDuration = 0.2f;

    public AudioClip musicAudioClip;

    /// <summary>Only the first two are heard.</summary>
    public AudioClip[] announcementAudioClips = [];
    public float musicDefaultVolume = 0.35f;
    public float fadeOutDuration = 1;

    /// <summary>The least and the most seconds between announcements.</summary>
    public Vector2 announcementDelay = new(30, 80);

    AudioController _musicAudioController,
        _announcementAudioController;
    Clickable _clickable;
    Tween _tween;
    bool _isOn;

    protected override void Started()
    {
        _musicAudioController = this.AllocateHere(musicAudioClip, loops: true, is3D: false);
        // Needs at least one announcement clip: an empty array throws here, before taps are
        // connected and the routine starts.
        _announcementAudioController = this.AllocateHere(announcementAudioClips[0], is3D: false);
        _clickable = Get<Clickable>();
        _clickable.onPointerTap += Tapped;
        StartRoutine(PlayAnnouncementWithDelay());
    }

    protected override void Destroyed()
    {
        if (_clickable != null)
            _clickable.onPointerTap -= Tapped;
    }

    void Tapped(UpInputData tap)
    {
        if (_isOn)
        {
            TurnOff();
            return;
        }
        _isOn = true;
        PlayMusic();
    }

    /// <summary>It still makes its announcements.</summary>
    public void TurnOff()
    {
        // Cleared so that an announcement under way doesn't bring the music back when it ends.
        _isOn = false;
        StopShow();
        _musicAudioController.Stop();
    }

    void PlayMusic()
    {
        Play(particleSystemsMusic, true);
        Bounce();
        // Set at every start, because the fade before an announcement works on this same
        // controller.
        _musicAudioController.Volume = musicDefaultVolume;
        _musicAudioController.Play();
    }

    void StopShow()
    {
        Play(particleSystemsMusic, false);
        // The tween stops first, or it would move the cone away from its rest height again.
        _tween.Stop();
        if (animationTransform != null)
            animationTransform.MoveY(twinDefaultYPosition);
    }

    void Bounce()
    {
        _tween.Stop();
        if (animationTransform != null)
            _tween = animationTransform.MoveToY(twinEndValue, twinDuration).Repeat();
    }

    static void Play(ParticleSystem[] all, bool isOn)
    {
        foreach (var particles in all)
            if (isOn)
                particles.Play();
            else
                particles.Stop();
    }

    IEnumerator PlayAnnouncementWithDelay()
    {
        while (true)
        {
            yield return Wait.Seconds(new Between(announcementDelay.X, announcementDelay.Y).Any());
            // With the colliders off, only a call of TurnOff can change _isOn until the
            // announcement is over.
            TakeTaps(false);
            if (_isOn)
            {
                _musicAudioController.FadeOut(fadeOutDuration);
                StopShow();
                yield return Wait.Seconds(fadeOutDuration);
            }

            // Next excludes its upper bound: with one clip the index is 0, with two or more it is
            // 0 or 1.
            var clip = announcementAudioClips[World.Random.Next(Math.Min(2, announcementAudioClips.Length))];
            _announcementAudioController.Play(clip, delay: 0);
            Play(particleSystemsAnnouncement, true);
            // A clip of 3 seconds holds the routine for 3.1, so the particles stop and the music
            // returns only after it has run out.
            yield return Wait.Seconds(clip.length + 0.1f);

            Play(particleSystemsAnnouncement, false);
            TakeTaps(true);
            if (_isOn)
                PlayMusic();
        }
    }

    void TakeTaps(bool isOn)
    {
        foreach (var part in speakersColliders)
            part.enabled = isOn;
    }
}
